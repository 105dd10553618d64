import { actionFamily } from '../../Store/actionFamily';
import type {
  Habit,
  HabitCategory,
  HabitContent,
  HabitDayProgress,
  HabitDeferredActions,
  HabitNotificationConfiguration,
  HabitProgressStats,
  HabitReminderValues,
  HabitStats,
  HabitTopic,
  NewPrompt,
  NotificationType,
} from './records';

/** Days have the format "2024-06-14". */
export const HabitTypes = actionFamily({
  // The catalogue
  getCategories: () => ({}),
  getCategoriesSuccess: (categories: HabitCategory[]) => ({ categories }),
  getCategoriesFailure: () => ({}),
  /** Loads the topics of a category. */
  getTopics: (id: string) => ({ id }),
  getTopicsSuccess: (topics: HabitTopic[]) => ({ topics }),
  getTopicsFailure: () => ({}),
  getSingleHabit: (id: string) => ({ id }),
  getSingleHabitSuccess: (habit: Habit) => ({ habit }),
  getSingleHabitFailure: () => ({}),
  getHabitContent: (id: string) => ({ id }),
  getHabitContentSuccess: (id: string, habit: HabitContent) => ({ id, habit }),
  getHabitContentFailure: (id: string) => ({ id }),

  // What the member has done
  getHabitList: (date: string) => ({ date }),
  getHabitListSuccess: (habits: Habit[], progressStatsByHabit: Record<string, HabitProgressStats>) => ({
    habits,
    progressStatsByHabit,
  }),
  getHabitListFailure: () => ({}),
  /** Figures that were loaded after the list. */
  progressStatsLoaded: (progressStatsByHabit: Record<string, HabitProgressStats>) => ({ progressStatsByHabit }),
  /** The service has stored the mark. Without `stats`, the habit's new figures could not be loaded. */
  habitMarked: (id: string, date: string, isDone: boolean, stats?: HabitProgressStats) => ({ id, date, isDone, stats }),
  getDailyProgressList: (fromDate: string, toDate: string) => ({ fromDate, toDate }),
  getDailyProgressListSuccess: (dailyProgressList: HabitDayProgress[]) => ({ dailyProgressList }),
  getDailyProgressListFailure: () => ({}),
  getSingleHabitStats: (id: string) => ({ id }),
  getSingleHabitStatsSuccess: (id: string, stats: HabitStats) => ({ id, stats }),
  getSingleHabitStatsFailure: (id: string) => ({ id }),
  /** `fromDate` is the habit's `started_at`, as the service has sent it. */
  getSingleHabitProgress: (id: string, fromDate: string) => ({ id, fromDate }),
  getSingleHabitProgressSuccess: (id: string, progress: HabitDayProgress[]) => ({ id, progress }),
  getSingleHabitProgressFailure: (id: string) => ({ id }),

  // What the member changes. `date` is the day shown on Today, whose list is loaded again afterwards.
  startHabit: (id: string, hasSupportingContent: boolean) => ({ id, hasSupportingContent }),
  startHabitSuccess: (id: string, deferredActions: Omit<HabitDeferredActions['habit'], 'id'>) => ({
    id,
    deferredActions,
  }),
  startHabitFailure: () => ({}),
  resetStartHabit: () => ({}),
  removeHabit: (id: string, date: string) => ({ id, date }),
  removeHabitSuccess: () => ({}),
  removeHabitFailure: () => ({}),
  resetRemoveHabit: () => ({}),
  doneHabit: (id: string, date: string) => ({ id, date }),
  doneHabitSuccess: () => ({}),
  doneHabitFailure: () => ({}),
  resetDoneHabit: () => ({}),
  undoneHabit: (id: string, date: string) => ({ id, date }),
  undoneHabitSuccess: () => ({}),
  undoneHabitFailure: () => ({}),
  resetUndoneHabit: () => ({}),
  updateHabitPrompt: (id: string, prompt: NewPrompt, date?: string) => ({ id, prompt, date }),
  updateHabitPromptSuccess: () => ({}),
  updateHabitPromptFailure: () => ({}),
  resetUpdateHabitPrompt: () => ({}),
  removeHabitPrompt: (id: string, prompt: NewPrompt, date?: string) => ({ id, prompt, date }),
  removeHabitPromptSuccess: () => ({}),
  removeHabitPromptFailure: () => ({}),
  resetRemoveHabitPrompt: () => ({}),
  setHabitListDeferredActions: (refresh: boolean, habitDeferredActions: HabitDeferredActions['habit']) => ({
    refresh,
    habitDeferredActions,
  }),
  resetHabitListDeferredActions: () => ({}),

  // Reminders
  getAllNotificationConfigurations: () => ({}),
  getAllNotificationConfigurationsSuccess: (notifications: HabitNotificationConfiguration[]) => ({ notifications }),
  getAllNotificationConfigurationsFailure: () => ({}),
  getNotificationConfigurations: (habitId: string) => ({ habitId }),
  getNotificationConfigurationsSuccess: (habitId: string, notifications: HabitNotificationConfiguration[]) => ({
    habitId,
    notifications,
  }),
  getNotificationConfigurationsFailure: (habitId: string) => ({ habitId }),
  /** Changes an existing reminder. The service can't add one of a new type. */
  updateNotificationConfiguration: (
    habitId: string,
    notificationType: NotificationType | undefined,
    values: HabitReminderValues,
  ) => ({ habitId, notificationType, values }),
  updateNotificationConfigurationSuccess: (habitId: string, notification: HabitNotificationConfiguration) => ({
    habitId,
    notification,
  }),
  updateNotificationConfigurationFailure: () => ({}),
  resetUpdateNotificationConfiguration: () => ({}),
  /** Makes the phone's reminders match those of the service. */
  ensureNotificationParity: () => ({}),
  cancelAllHabitLocalNotifications: () => ({}),
});
