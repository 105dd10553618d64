import { useCallback, useEffect } from 'react';
import { HabitDrawer as TopicsDrawer } from '../../Habits/HabitsComponents';
import { HabitTypes } from '../../Habits/state/actions';
import { selectHabits } from '../../Habits/state/habits';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';

type Props = { category?: string; isVisible: boolean; title?: string; onClose: () => void };

/** Habits that help with one area of life, except those that the member already has. */
export function HabitDrawer({ category, ...drawer }: Props) {
  const dispatch = useAppDispatch();
  const { loading, retry, data = [] } = useAppSelector(selectHabits).topics;
  const fetchTopics = useCallback(() => {
    if (category) dispatch(HabitTypes.getTopics(category));
  }, [dispatch, category]);
  useEffect(fetchTopics, [fetchTopics]);

  const topics = data
    .map((topic) => ({ ...topic, habits: topic.habits.filter(({ state }) => state === 'pending') }))
    .filter(({ habits }) => habits.length > 0);
  return <TopicsDrawer {...drawer} habitTopics={topics} loading={loading} error={retry} refresh={fetchTopics} />;
}
