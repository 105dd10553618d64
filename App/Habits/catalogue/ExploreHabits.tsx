import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Toggles } from '../../Components/buttons/Toggles';
import { ListItem } from '../../Components/cards/ListItem';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Typography } from '../../Components/texts/Typography';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import type { HabitSummary, HabitTopic } from '../state/records';
import { HabitStateLabel } from './HabitStateLabel';

/** The catalogue of habits, one category at a time. */
export function ExploreHabits() {
  const dispatch = useAppDispatch();
  const { categories, topics } = useAppSelector(selectHabits);
  const [fromLastVisit] = useState(categories.data);
  const [open, setOpen] = useState(0);
  const [first] = categories.data ?? [];
  const isEmpty = !categories.loading && !first;
  const hasFailed = categories.retry || topics.retry || isEmpty;
  const isLoading = !hasFailed && (categories.loading || topics.loading);

  const load = useCallback(() => {
    setOpen(0);
    dispatch(HabitTypes.getCategories());
  }, [dispatch]);
  useEffect(load, [load]);
  useEffect(() => {
    if (first && categories.data !== fromLastVisit) dispatch(HabitTypes.getTopics(first.identifier));
  }, [categories.data, fromLastVisit, first, dispatch]);

  const openCategory = (position: number) => {
    setOpen(position);
    const category = categories.data?.[position];
    if (category) dispatch(HabitTypes.getTopics(category.identifier));
  };

  return (
    <NoticeBarContainer>
      <ResponsiveScrollView contentContainerInnerStyle={styles.content}>
        {first && (
          <Toggles
            slim
            toggles={
              categories.data?.map(({ identifier, title }) => ({
                name: identifier,
                title: I18n.serverString(title),
              })) ?? []
            }
            active={open}
            onChange={openCategory}
          />
        )}
        {isLoading || hasFailed ? (
          <View style={styles.waiting}>
            <NetworkWrapper loading={isLoading} error={hasFailed} refresh={load} testID="retry" />
          </View>
        ) : (
          topics.data?.map((topic) => <Topic key={topic.identifier} topic={topic} />)
        )}
      </ResponsiveScrollView>
    </NoticeBarContainer>
  );
}

export default ExploreHabits;

const Topic = ({ topic }: { topic: HabitTopic }) => (
  <View>
    <Typography variant="h3" style={styles.title}>
      {I18n.serverString(topic.title)}
    </Typography>
    {topic.habits.map((habit) => (
      <HabitItem key={habit.identifier} habit={habit} />
    ))}
  </View>
);

function HabitItem({ habit }: { habit: HabitSummary }) {
  const title = I18n.serverString(habit.title);
  return (
    <ListItem
      title={title}
      // Needed only so that `SubtitleComponent` is drawn, which shows the state.
      subtitle={habit.state}
      SubtitleComponent={() => <HabitStateLabel state={habit.state} />}
      onPress={() => navigate('habitDetailScreen', { id: habit.identifier })}
      testID="habit"
    />
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: baseMargin * 1.5, paddingTop: baseMargin, paddingBottom: baseMargin + bottomSpace },
  waiting: { flexGrow: 1, minHeight: 200 },
  title: { marginHorizontal: baseMargin * 1.5, marginBottom: baseMargin / 2 },
});
