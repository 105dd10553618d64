import { createReducer } from '@reduxjs/toolkit';
import { HabitTypes } from './actions';
import type {
  Habit,
  HabitCategory,
  HabitContent,
  HabitDayProgress,
  HabitDeferredActions,
  HabitNotificationConfiguration,
  HabitProgressStats,
  HabitStats,
  HabitTopic,
  NewPrompt,
  NotificationType,
} from './records';

/** With `retry`, the last request has failed, and the screen offers to try again. */
type Request = { loading: boolean; retry: boolean };
type Loaded<Data> = Request & { data?: Data };
type ByHabit<Data> = Readonly<Record<string, Loaded<Data>>>;

export type HabitsState = {
  categories: Loaded<HabitCategory[]>;
  /** The topics of the category requested last, for the catalogue as well as the drawer. */
  topics: Loaded<HabitTopic[]>;
  /** The habit whose page is open. */
  habit: Loaded<Partial<Habit>>;
  habitStats: ByHabit<HabitStats>;
  habitProgress: ByHabit<HabitDayProgress[]>;
  habitContent: ByHabit<HabitContent>;
  /**
   * `date` is the day requested last. `data` has the habits of `dataDate`, which is another day while a list is
   * loading.
   */
  habits: Request & {
    date?: string;
    data: Habit[];
    dataDate?: string;
    progressStats: Record<string, HabitProgressStats>;
  };
  /** The share of all habits that is done on each day from `fromDate` to `toDate`. */
  dailyProgress: Request & { fromDate?: string; toDate?: string; data: HabitDayProgress[] };
  startHabit: Request & { started: boolean };
  removeHabit: Request & { removed: boolean };
  /** The habit that is being marked, or was marked last. */
  doneHabit: Request & { id: string | null };
  undoneHabit: Request & { id: string | null };
  /** `promptId` is the suggested cue that is being saved. It is null for the member's own words. */
  updateHabitPrompt: Request & { updated: boolean; promptId: string | null };
  removeHabitPrompt: Request & { removed: boolean; promptId: string | null };
  habitListDeferredActions: HabitDeferredActions | null;
  /** The reminders of all habits, as far as they are switched on. */
  allNotificationConfigurations: Request & { notifications: HabitNotificationConfiguration[] };
  notificationConfigurations: ByHabit<HabitNotificationConfiguration[]>;
  updateNotificationConfiguration: Request & { updated: boolean; habitId?: string; type?: NotificationType };
};

const IDLE: Request = { loading: false, retry: false };
const LOADING: Request = { loading: true, retry: false };
const FAILED: Request = { loading: false, retry: true };

export const INITIAL_STATE: HabitsState = {
  categories: { ...LOADING, data: [] },
  topics: { ...LOADING, data: [] },
  habit: { ...LOADING, data: {} },
  habitStats: {},
  habitProgress: {},
  habitContent: {},
  habits: { ...LOADING, data: [], progressStats: {} },
  dailyProgress: { ...IDLE, data: [] },
  startHabit: { ...IDLE, started: false },
  removeHabit: { ...IDLE, removed: false },
  doneHabit: { ...IDLE, id: null },
  undoneHabit: { ...IDLE, id: null },
  updateHabitPrompt: { ...IDLE, updated: false, promptId: null },
  removeHabitPrompt: { ...IDLE, removed: false, promptId: null },
  habitListDeferredActions: null,
  allNotificationConfigurations: { ...IDLE, notifications: [] },
  notificationConfigurations: {},
  updateNotificationConfiguration: { ...IDLE, updated: false },
};

/**
 * The entry for a habit. The ids come from the service, and could be "constructor", so inherited properties are
 * ignored.
 */
export const entryOf = <Entry>(map: Readonly<Record<string, Entry>>, id?: string): Entry | undefined =>
  id !== undefined && Object.hasOwn(map, id) ? map[id] : undefined;

type MapName = 'habitStats' | 'habitProgress' | 'habitContent' | 'notificationConfigurations';

/** Replaces the entry for a habit. */
const entry = <Name extends MapName>(state: HabitsState, name: Name, id: string, value: HabitsState[Name][string]) => ({
  ...state,
  [name]: { ...state[name], [id]: value },
});

/**
 * Replaces the figures of the marked habit. Outdated ones are removed in any case, because they could celebrate an
 * earlier mark again. If the list couldn't be loaded, the habit is shown as marked, because the service has confirmed
 * it.
 */
function withMark(
  list: HabitsState['habits'],
  { id, date, isDone, stats }: ReturnType<typeof HabitTypes.habitMarked>,
): HabitsState['habits'] {
  const { [id]: _outdated, ...others } = list.progressStats;
  const progressStats = stats ? { ...others, [id]: stats } : others;
  if (!list.retry || list.dataDate !== date) return { ...list, progressStats };
  const status = { percentage: isDone ? 100 : 0 };
  return { ...list, progressStats, data: list.data.map((one) => (one.identifier === id ? { ...one, status } : one)) };
}

const promptId = ({ identifier }: NewPrompt) => identifier ?? null;

/** Only existing reminders can be changed. */
const replaceReminder = (held: HabitNotificationConfiguration[], changed: HabitNotificationConfiguration) =>
  held.map((one) => (one.type === changed.type ? changed : one));

export const habitsReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(HabitTypes.getCategories, (state) => ({ ...state, categories: { ...LOADING, data: [] } }))
    .addCase(HabitTypes.getCategoriesSuccess, (state, { categories }) => ({
      ...state,
      categories: { ...IDLE, data: categories },
    }))
    .addCase(HabitTypes.getCategoriesFailure, (state) => ({ ...state, categories: FAILED }))
    .addCase(HabitTypes.getTopics, (state) => ({ ...state, topics: { ...LOADING, data: [] } }))
    .addCase(HabitTypes.getTopicsSuccess, (state, { topics }) => ({ ...state, topics: { ...IDLE, data: topics } }))
    .addCase(HabitTypes.getTopicsFailure, (state) => ({ ...state, topics: FAILED }))
    .addCase(HabitTypes.getSingleHabit, (state) => ({ ...state, habit: { ...LOADING, data: {} } }))
    .addCase(HabitTypes.getSingleHabitSuccess, (state, { habit }) => ({ ...state, habit: { ...IDLE, data: habit } }))
    .addCase(HabitTypes.getSingleHabitFailure, (state) => ({ ...state, habit: FAILED }))
    .addCase(HabitTypes.getHabitContent, (state, { id }) =>
      id ? entry(state, 'habitContent', id, { data: {}, ...entryOf(state.habitContent, id), ...LOADING }) : state,
    )
    .addCase(HabitTypes.getHabitContentSuccess, (state, { id, habit }) =>
      id ? entry(state, 'habitContent', id, { ...IDLE, data: habit }) : state,
    )
    .addCase(HabitTypes.getHabitContentFailure, (state, { id }) =>
      id ? entry(state, 'habitContent', id, { data: {}, ...entryOf(state.habitContent, id), ...FAILED }) : state,
    )

    .addCase(HabitTypes.getHabitList, (state, { date }) => ({
      ...state,
      habits: { ...state.habits, ...LOADING, date },
    }))
    .addCase(HabitTypes.getHabitListSuccess, (state, { habits, progressStatsByHabit }) => ({
      ...state,
      habits: {
        ...state.habits,
        ...IDLE,
        data: habits,
        dataDate: state.habits.date,
        progressStats: progressStatsByHabit,
      },
    }))
    .addCase(HabitTypes.getHabitListFailure, (state) => ({ ...state, habits: { ...state.habits, ...FAILED } }))
    .addCase(HabitTypes.progressStatsLoaded, (state, { progressStatsByHabit }) => ({
      ...state,
      habits: { ...state.habits, progressStats: { ...state.habits.progressStats, ...progressStatsByHabit } },
    }))
    .addCase(HabitTypes.habitMarked, (state, mark) => ({ ...state, habits: withMark(state.habits, mark) }))
    .addCase(HabitTypes.getDailyProgressList, (state, { fromDate, toDate }) => ({
      ...state,
      dailyProgress: { ...state.dailyProgress, ...LOADING, fromDate, toDate },
    }))
    .addCase(HabitTypes.getDailyProgressListSuccess, (state, { dailyProgressList }) => ({
      ...state,
      dailyProgress: { ...state.dailyProgress, ...IDLE, data: dailyProgressList },
    }))
    .addCase(HabitTypes.getDailyProgressListFailure, (state) => ({
      ...state,
      dailyProgress: { ...state.dailyProgress, ...FAILED },
    }))
    .addCase(HabitTypes.getSingleHabitStats, (state, { id }) => entry(state, 'habitStats', id, LOADING))
    .addCase(HabitTypes.getSingleHabitStatsSuccess, (state, { id, stats }) =>
      entry(state, 'habitStats', id, { ...IDLE, data: stats }),
    )
    .addCase(HabitTypes.getSingleHabitStatsFailure, (state, { id }) => entry(state, 'habitStats', id, FAILED))
    .addCase(HabitTypes.getSingleHabitProgress, (state, { id }) => entry(state, 'habitProgress', id, LOADING))
    .addCase(HabitTypes.getSingleHabitProgressSuccess, (state, { id, progress }) =>
      entry(state, 'habitProgress', id, { ...IDLE, data: progress }),
    )
    .addCase(HabitTypes.getSingleHabitProgressFailure, (state, { id }) => entry(state, 'habitProgress', id, FAILED))

    .addCase(HabitTypes.startHabit, (state) => ({
      ...state,
      startHabit: { ...LOADING, started: false },
      habitListDeferredActions: null,
    }))
    .addCase(HabitTypes.startHabitSuccess, (state, { id, deferredActions }) => ({
      ...state,
      startHabit: { ...IDLE, started: true },
      habitListDeferredActions: { refresh: true, habit: { id, ...deferredActions } },
    }))
    .addCase(HabitTypes.startHabitFailure, (state) => ({
      ...state,
      startHabit: { ...FAILED, started: false },
      habitListDeferredActions: null,
    }))
    .addCase(HabitTypes.resetStartHabit, (state) => ({ ...state, startHabit: INITIAL_STATE.startHabit }))
    .addCase(HabitTypes.setHabitListDeferredActions, (state, { refresh, habitDeferredActions }) => ({
      ...state,
      habitListDeferredActions: { refresh, habit: habitDeferredActions },
    }))
    .addCase(HabitTypes.resetHabitListDeferredActions, (state) => ({ ...state, habitListDeferredActions: null }))

    .addCase(HabitTypes.removeHabit, (state) => ({ ...state, removeHabit: { ...LOADING, removed: false } }))
    .addCase(HabitTypes.removeHabitSuccess, (state) => ({ ...state, removeHabit: { ...IDLE, removed: true } }))
    .addCase(HabitTypes.removeHabitFailure, (state) => ({ ...state, removeHabit: { ...FAILED, removed: false } }))
    .addCase(HabitTypes.resetRemoveHabit, (state) => ({ ...state, removeHabit: INITIAL_STATE.removeHabit }))

    .addCase(HabitTypes.doneHabit, (state, { id }) => ({ ...state, doneHabit: { ...LOADING, id } }))
    // The id is kept for the celebration.
    .addCase(HabitTypes.doneHabitSuccess, (state) => ({ ...state, doneHabit: { ...state.doneHabit, ...IDLE } }))
    .addCase(HabitTypes.doneHabitFailure, (state) => ({ ...state, doneHabit: { ...FAILED, id: null } }))
    .addCase(HabitTypes.resetDoneHabit, (state) => ({ ...state, doneHabit: INITIAL_STATE.doneHabit }))
    .addCase(HabitTypes.undoneHabit, (state, { id }) => ({ ...state, undoneHabit: { ...LOADING, id } }))
    .addCase(HabitTypes.undoneHabitSuccess, (state) => ({ ...state, undoneHabit: { ...IDLE, id: null } }))
    .addCase(HabitTypes.undoneHabitFailure, (state) => ({ ...state, undoneHabit: { ...FAILED, id: null } }))
    .addCase(HabitTypes.resetUndoneHabit, (state) => ({ ...state, undoneHabit: INITIAL_STATE.undoneHabit }))

    .addCase(HabitTypes.updateHabitPrompt, (state, { prompt }) => ({
      ...state,
      updateHabitPrompt: { ...LOADING, updated: false, promptId: promptId(prompt) },
    }))
    .addCase(HabitTypes.updateHabitPromptSuccess, (state) => ({
      ...state,
      updateHabitPrompt: { ...IDLE, updated: true, promptId: null },
    }))
    .addCase(HabitTypes.updateHabitPromptFailure, (state) => ({
      ...state,
      updateHabitPrompt: { ...FAILED, updated: false, promptId: null },
    }))
    .addCase(HabitTypes.resetUpdateHabitPrompt, (state) => ({
      ...state,
      updateHabitPrompt: INITIAL_STATE.updateHabitPrompt,
    }))
    .addCase(HabitTypes.removeHabitPrompt, (state, { prompt }) => ({
      ...state,
      removeHabitPrompt: { ...LOADING, removed: false, promptId: promptId(prompt) },
    }))
    .addCase(HabitTypes.removeHabitPromptSuccess, (state) => ({
      ...state,
      removeHabitPrompt: { ...IDLE, removed: true, promptId: null },
    }))
    .addCase(HabitTypes.removeHabitPromptFailure, (state) => ({
      ...state,
      removeHabitPrompt: { ...FAILED, removed: false, promptId: null },
    }))
    .addCase(HabitTypes.resetRemoveHabitPrompt, (state) => ({
      ...state,
      removeHabitPrompt: INITIAL_STATE.removeHabitPrompt,
    }))

    .addCase(HabitTypes.getAllNotificationConfigurations, (state) => ({
      ...state,
      allNotificationConfigurations: { ...LOADING, notifications: [] },
    }))
    .addCase(HabitTypes.getAllNotificationConfigurationsSuccess, (state, { notifications }) => ({
      ...state,
      allNotificationConfigurations: { ...IDLE, notifications },
    }))
    .addCase(HabitTypes.getAllNotificationConfigurationsFailure, (state) => ({
      ...state,
      allNotificationConfigurations: { ...FAILED, notifications: [] },
    }))
    .addCase(HabitTypes.getNotificationConfigurations, (state, { habitId }) =>
      entry(state, 'notificationConfigurations', habitId, LOADING),
    )
    .addCase(HabitTypes.getNotificationConfigurationsSuccess, (state, { habitId, notifications }) =>
      entry(state, 'notificationConfigurations', habitId, { ...IDLE, data: notifications }),
    )
    .addCase(HabitTypes.getNotificationConfigurationsFailure, (state, { habitId }) =>
      entry(state, 'notificationConfigurations', habitId, FAILED),
    )
    .addCase(HabitTypes.updateNotificationConfiguration, (state, { habitId, notificationType }) => ({
      ...state,
      updateNotificationConfiguration: { ...LOADING, updated: false, habitId, type: notificationType },
    }))
    .addCase(HabitTypes.updateNotificationConfigurationSuccess, (state, { habitId, notification }) => {
      const held = entryOf(state.notificationConfigurations, habitId);
      return {
        ...entry(state, 'notificationConfigurations', habitId, {
          ...IDLE,
          ...held,
          data: held?.data && replaceReminder(held.data, notification),
        }),
        updateNotificationConfiguration: { ...state.updateNotificationConfiguration, ...IDLE, updated: true },
      };
    })
    .addCase(HabitTypes.updateNotificationConfigurationFailure, (state) => ({
      ...state,
      updateNotificationConfiguration: { ...FAILED, updated: false },
    }))
    .addCase(HabitTypes.resetUpdateNotificationConfiguration, (state) => ({
      ...state,
      updateNotificationConfiguration: INITIAL_STATE.updateNotificationConfiguration,
    })),
);

type WithHabits = { habits?: HabitsState };

export const selectHabits = ({ habits }: WithHabits): HabitsState => habits ?? INITIAL_STATE;

/** A habit from the list that Today shows. */
export const selectHabitById = (state: WithHabits, habitId?: string): Habit | undefined =>
  selectHabits(state).habits.data.find(({ identifier }) => identifier === habitId);

/** A habit's reminder of one type, with the state of its request. */
export function selectNotificationConfiguration(
  state: WithHabits,
  habitId: string,
  type: NotificationType = 'do_habit',
): Loaded<HabitNotificationConfiguration> | undefined {
  const held = entryOf(selectHabits(state).notificationConfigurations, habitId);
  return held && { ...held, data: held.data?.find((one) => one.type === type) };
}
