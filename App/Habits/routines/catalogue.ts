import { listOf, read } from '@tessarin/shape';
import { findScreen } from '../../Navigation/screens';
import { CmsApi } from '../../Services/cmsApi';
import { call, put, type Routine } from '../../Store/effects';
import { HabitTypes } from '../state/actions';
import { type HabitContent, habit, habitCategory, habitDocument, habitTopic } from '../state/records';
import { createHabits } from './service';

export function* getCategories(): Routine {
  try {
    const { Categories } = yield* createHabits();
    const categories = yield* call(Categories.getCategoryList);
    yield* put(HabitTypes.getCategoriesSuccess(read(listOf(habitCategory), categories)));
  } catch {
    yield* put(HabitTypes.getCategoriesFailure());
  }
}

export function* getTopics({ id }: { id: string }): Routine {
  try {
    const { Categories } = yield* createHabits();
    const topics = yield* call(Categories.getCategoryTopicList, { categoryId: id });
    yield* put(HabitTypes.getTopicsSuccess(read(listOf(habitTopic), topics)));
  } catch {
    yield* put(HabitTypes.getTopicsFailure());
  }
}

export function* getSingleHabit({ id }: { id: string }): Routine {
  try {
    const { Habits } = yield* createHabits();
    yield* put(HabitTypes.getSingleHabitSuccess(read(habit, yield* call(Habits.getHabitDetails, { habitId: id }))));
  } catch {
    yield* put(HabitTypes.getSingleHabitFailure());
  }
}

type LibraryItem = NonNullable<HabitContent['relatedContent']>[number];

/** Whether this build has a screen for the item. */
const hasPage = ({ audio, video }: LibraryItem) =>
  findScreen(audio ? 'cmsAudioScreen' : video ? 'cmsVideoScreen' : 'cmsScreen') !== undefined;

/**
 * Loads articles about a habit from the content service. It has none for many habits, and then answers with an error.
 */
export function* getHabitContent({ id }: { id: string }): Routine {
  const found = habitDocument(yield* call(CmsApi.getHabit, id));
  if (!found) return void (yield* put(HabitTypes.getHabitContentFailure(id)));
  const relatedContent = found.related_content?.filter(hasPage);
  yield* put(HabitTypes.getHabitContentSuccess(id, { relatedContent, expert: found.expert }));
}
