import { LoginTypes } from '../../Session/state/login';
import { handlerTable } from '../../Store/handlerTable';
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

/** `retry`: the last request has failed, and the screen offers another. */
type Request = { loading: boolean; retry: boolean };
type Loaded<Data> = Request & { data?: Data };
type ByHabit<Data> = Readonly<Record<string, Loaded<Data>>>;

export type HabitsState = {
  categories: Loaded<HabitCategory[]>;
  /** Of the category last asked for, be it by the catalogue or by the drawer. */
  topics: Loaded<HabitTopic[]>;
  /** The one whose page is open. */
  habit: Loaded<Partial<Habit>>;
  habitStats: ByHabit<HabitStats>;
  habitProgress: ByHabit<HabitDayProgress[]>;
  habitContent: ByHabit<HabitContent>;
  /** `date` is the day last asked for. `data` holds the habits of `dataDate`, another day while a list is loading. */
  habits: Request & {
    date?: string;
    data: Habit[];
    dataDate?: string;
    progressStats: Record<string, HabitProgressStats>;
  };
  /** How much of each day is done, over all habits, from `fromDate` to `toDate`. */
  dailyProgress: Request & { fromDate?: string; toDate?: string; data: HabitDayProgress[] };
  startHabit: Request & { started: boolean };
  removeHabit: Request & { removed: boolean };
  /** The habit that is being marked, or was marked last. */
  doneHabit: Request & { id: string | null };
  undoneHabit: Request & { id: string | null };
  /** `promptId`: the cue that is being sent, when it is one of those proposed. */
  updateHabitPrompt: Request & { updated: boolean; promptId: string | null };
  removeHabitPrompt: Request & { removed: boolean; promptId: string | null };
  habitListDeferredActions: HabitDeferredActions | null;
  /** The reminders of all habits that are switched on. */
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

/** What is held for one habit. Ids come from outside, and one may be called "constructor". */
export const entryOf = <Entry>(map: Readonly<Record<string, Entry>>, id?: string): Entry | undefined =>
  id !== undefined && Object.hasOwn(map, id) ? map[id] : undefined;

type MapName = 'habitStats' | 'habitProgress' | 'habitContent' | 'notificationConfigurations';

/** Replaces what is held for one habit. */
const entry = <Name extends MapName>(state: HabitsState, name: Name, id: string, value: HabitsState[Name][string]) => ({
  ...state,
  [name]: { ...state[name], [id]: value },
});

/**
 * Drops the figures of the marked habit, which are older than the mark and would celebrate an earlier one again. If the list
 * could not be read either, the habit shows as the service has confirmed it.
 */
function withMark(list: HabitsState['habits'], id: string, date: string, isDone: boolean): HabitsState['habits'] {
  const { [id]: _outdated, ...progressStats } = list.progressStats;
  if (!list.retry || list.dataDate !== date) return { ...list, progressStats };
  const status = { percentage: isDone ? 100 : 0 };
  return { ...list, progressStats, data: list.data.map((one) => (one.identifier === id ? { ...one, status } : one)) };
}

const promptId = ({ identifier }: NewPrompt) => identifier ?? null;

/** Only a reminder that was there can have been changed. */
const replaceReminder = (held: HabitNotificationConfiguration[], changed: HabitNotificationConfiguration) =>
  held.map((one) => (one.type === changed.type ? changed : one));

export const habitsReducer = handlerTable(INITIAL_STATE, (table) =>
  table
    .on(LoginTypes.sessionEnded, () => INITIAL_STATE)

    .on(HabitTypes.getCategories, (state) => ({ ...state, categories: { ...LOADING, data: [] } }))
    .on(HabitTypes.getCategoriesSuccess, (state, { categories }) => ({
      ...state,
      categories: { ...IDLE, data: categories },
    }))
    .on(HabitTypes.getCategoriesFailure, (state) => ({ ...state, categories: FAILED }))
    .on(HabitTypes.getTopics, (state) => ({ ...state, topics: { ...LOADING, data: [] } }))
    .on(HabitTypes.getTopicsSuccess, (state, { topics }) => ({ ...state, topics: { ...IDLE, data: topics } }))
    .on(HabitTypes.getTopicsFailure, (state) => ({ ...state, topics: FAILED }))
    .on(HabitTypes.getSingleHabit, (state) => ({ ...state, habit: { ...LOADING, data: {} } }))
    .on(HabitTypes.getSingleHabitSuccess, (state, { habit }) => ({ ...state, habit: { ...IDLE, data: habit } }))
    .on(HabitTypes.getSingleHabitFailure, (state) => ({ ...state, habit: FAILED }))
    .on(HabitTypes.getHabitContent, (state, { id }) =>
      id ? entry(state, 'habitContent', id, { data: {}, ...entryOf(state.habitContent, id), ...LOADING }) : state,
    )
    .on(HabitTypes.getHabitContentSuccess, (state, { id, habit }) =>
      id ? entry(state, 'habitContent', id, { ...IDLE, data: habit }) : state,
    )
    .on(HabitTypes.getHabitContentFailure, (state, { id }) =>
      id ? entry(state, 'habitContent', id, { data: {}, ...entryOf(state.habitContent, id), ...FAILED }) : state,
    )

    .on(HabitTypes.getHabitList, (state, { date }) => ({ ...state, habits: { ...state.habits, ...LOADING, date } }))
    .on(HabitTypes.getHabitListSuccess, (state, { habits, progressStatsByHabit }) => ({
      ...state,
      habits: {
        ...state.habits,
        ...IDLE,
        data: habits,
        dataDate: state.habits.date,
        progressStats: progressStatsByHabit,
      },
    }))
    .on(HabitTypes.getHabitListFailure, (state) => ({ ...state, habits: { ...state.habits, ...FAILED } }))
    .on(HabitTypes.habitMarked, (state, { id, date, isDone }) => ({
      ...state,
      habits: withMark(state.habits, id, date, isDone),
    }))
    .on(HabitTypes.getDailyProgressList, (state, { fromDate, toDate }) => ({
      ...state,
      dailyProgress: { ...state.dailyProgress, ...LOADING, fromDate, toDate },
    }))
    .on(HabitTypes.getDailyProgressListSuccess, (state, { dailyProgressList }) => ({
      ...state,
      dailyProgress: { ...state.dailyProgress, ...IDLE, data: dailyProgressList },
    }))
    .on(HabitTypes.getDailyProgressListFailure, (state) => ({
      ...state,
      dailyProgress: { ...state.dailyProgress, ...FAILED },
    }))
    .on(HabitTypes.getSingleHabitStats, (state, { id }) => entry(state, 'habitStats', id, LOADING))
    .on(HabitTypes.getSingleHabitStatsSuccess, (state, { id, stats }) =>
      entry(state, 'habitStats', id, { ...IDLE, data: stats }),
    )
    .on(HabitTypes.getSingleHabitStatsFailure, (state, { id }) => entry(state, 'habitStats', id, FAILED))
    .on(HabitTypes.getSingleHabitProgress, (state, { id }) => entry(state, 'habitProgress', id, LOADING))
    .on(HabitTypes.getSingleHabitProgressSuccess, (state, { id, progress }) =>
      entry(state, 'habitProgress', id, { ...IDLE, data: progress }),
    )
    .on(HabitTypes.getSingleHabitProgressFailure, (state, { id }) => entry(state, 'habitProgress', id, FAILED))

    .on(HabitTypes.startHabit, (state) => ({
      ...state,
      startHabit: { ...LOADING, started: false },
      habitListDeferredActions: null,
    }))
    .on(HabitTypes.startHabitSuccess, (state, { id, deferredActions }) => ({
      ...state,
      startHabit: { ...IDLE, started: true },
      habitListDeferredActions: { refresh: true, habit: { id, ...deferredActions } },
    }))
    .on(HabitTypes.startHabitFailure, (state) => ({
      ...state,
      startHabit: { ...FAILED, started: false },
      habitListDeferredActions: null,
    }))
    .on(HabitTypes.resetStartHabit, (state) => ({ ...state, startHabit: INITIAL_STATE.startHabit }))
    .on(HabitTypes.setHabitListDeferredActions, (state, { refresh, habitDeferredActions }) => ({
      ...state,
      habitListDeferredActions: { refresh, habit: habitDeferredActions },
    }))
    .on(HabitTypes.resetHabitListDeferredActions, (state) => ({ ...state, habitListDeferredActions: null }))

    .on(HabitTypes.removeHabit, (state) => ({ ...state, removeHabit: { ...LOADING, removed: false } }))
    .on(HabitTypes.removeHabitSuccess, (state) => ({ ...state, removeHabit: { ...IDLE, removed: true } }))
    .on(HabitTypes.removeHabitFailure, (state) => ({ ...state, removeHabit: { ...FAILED, removed: false } }))
    .on(HabitTypes.resetRemoveHabit, (state) => ({ ...state, removeHabit: INITIAL_STATE.removeHabit }))

    .on(HabitTypes.doneHabit, (state, { id }) => ({ ...state, doneHabit: { ...LOADING, id } }))
    // The id stays: the celebration belongs to that habit.
    .on(HabitTypes.doneHabitSuccess, (state) => ({ ...state, doneHabit: { ...state.doneHabit, ...IDLE } }))
    .on(HabitTypes.doneHabitFailure, (state) => ({ ...state, doneHabit: { ...FAILED, id: null } }))
    .on(HabitTypes.resetDoneHabit, (state) => ({ ...state, doneHabit: INITIAL_STATE.doneHabit }))
    .on(HabitTypes.undoneHabit, (state, { id }) => ({ ...state, undoneHabit: { ...LOADING, id } }))
    .on(HabitTypes.undoneHabitSuccess, (state) => ({ ...state, undoneHabit: { ...IDLE, id: null } }))
    .on(HabitTypes.undoneHabitFailure, (state) => ({ ...state, undoneHabit: { ...FAILED, id: null } }))
    .on(HabitTypes.resetUndoneHabit, (state) => ({ ...state, undoneHabit: INITIAL_STATE.undoneHabit }))

    .on(HabitTypes.updateHabitPrompt, (state, { prompt }) => ({
      ...state,
      updateHabitPrompt: { ...LOADING, updated: false, promptId: promptId(prompt) },
    }))
    .on(HabitTypes.updateHabitPromptSuccess, (state) => ({
      ...state,
      updateHabitPrompt: { ...IDLE, updated: true, promptId: null },
    }))
    .on(HabitTypes.updateHabitPromptFailure, (state) => ({
      ...state,
      updateHabitPrompt: { ...FAILED, updated: false, promptId: null },
    }))
    .on(HabitTypes.resetUpdateHabitPrompt, (state) => ({
      ...state,
      updateHabitPrompt: INITIAL_STATE.updateHabitPrompt,
    }))
    .on(HabitTypes.removeHabitPrompt, (state, { prompt }) => ({
      ...state,
      removeHabitPrompt: { ...LOADING, removed: false, promptId: promptId(prompt) },
    }))
    .on(HabitTypes.removeHabitPromptSuccess, (state) => ({
      ...state,
      removeHabitPrompt: { ...IDLE, removed: true, promptId: null },
    }))
    .on(HabitTypes.removeHabitPromptFailure, (state) => ({
      ...state,
      removeHabitPrompt: { ...FAILED, removed: false, promptId: null },
    }))
    .on(HabitTypes.resetRemoveHabitPrompt, (state) => ({
      ...state,
      removeHabitPrompt: INITIAL_STATE.removeHabitPrompt,
    }))

    .on(HabitTypes.getAllNotificationConfigurations, (state) => ({
      ...state,
      allNotificationConfigurations: { ...LOADING, notifications: [] },
    }))
    .on(HabitTypes.getAllNotificationConfigurationsSuccess, (state, { notifications }) => ({
      ...state,
      allNotificationConfigurations: { ...IDLE, notifications },
    }))
    .on(HabitTypes.getAllNotificationConfigurationsFailure, (state) => ({
      ...state,
      allNotificationConfigurations: { ...FAILED, notifications: [] },
    }))
    .on(HabitTypes.getNotificationConfigurations, (state, { habitId }) =>
      entry(state, 'notificationConfigurations', habitId, LOADING),
    )
    .on(HabitTypes.getNotificationConfigurationsSuccess, (state, { habitId, notifications }) =>
      entry(state, 'notificationConfigurations', habitId, { ...IDLE, data: notifications }),
    )
    .on(HabitTypes.getNotificationConfigurationsFailure, (state, { habitId }) =>
      entry(state, 'notificationConfigurations', habitId, FAILED),
    )
    .on(HabitTypes.updateNotificationConfiguration, (state, { habitId, notificationType }) => ({
      ...state,
      updateNotificationConfiguration: { ...LOADING, updated: false, habitId, type: notificationType },
    }))
    .on(HabitTypes.updateNotificationConfigurationSuccess, (state, { habitId, notification }) => {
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
    .on(HabitTypes.updateNotificationConfigurationFailure, (state) => ({
      ...state,
      updateNotificationConfiguration: { ...FAILED, updated: false },
    }))
    .on(HabitTypes.resetUpdateNotificationConfiguration, (state) => ({
      ...state,
      updateNotificationConfiguration: INITIAL_STATE.updateNotificationConfiguration,
    })),
);

type WithHabits = { habits?: HabitsState };

export const selectHabits = ({ habits }: WithHabits): HabitsState => habits ?? INITIAL_STATE;

/** One habit of the day that Today shows. */
export const selectHabitById = (state: WithHabits, habitId?: string): Habit | undefined =>
  selectHabits(state).habits.data.find(({ identifier }) => identifier === habitId);

/** One habit's reminder of a type, with the state of the request that reads it. */
export function selectNotificationConfiguration(
  state: WithHabits,
  habitId: string,
  type: NotificationType = 'do_habit',
): Loaded<HabitNotificationConfiguration> | undefined {
  const held = entryOf(selectHabits(state).notificationConfigurations, habitId);
  return held && { ...held, data: held.data?.find((one) => one.type === type) };
}
