import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, data, get, needs, post, put, remove } from './endpoints';
import * as Types from './habits.types';

type OfHabit = { habitId: Id };
/** Dates are in the form "YYYY-MM-DD". */
type OnDay = { date?: string };
type Days = { fromDate: string; toDate: string };
type Reminder = OfHabit & {
  notificationType: Types.NotificationType;
  enabled: boolean;
  reminderTime?: string | null;
  weekDays?: number[] | null;
};

class CategoryService extends clientOf({
  getCategoryList: () => data<Types.HabitCategory[]>(get('/categories')),
  getCategoryTopicList: needs(['categoryId'], ({ categoryId }: { categoryId: Id }) =>
    data<Types.HabitTopic[]>(get(path`/categories/${categoryId}/topics`)),
  ),
  getFeaturedHabits: () => data(get('/featured-habits')),
}) {}

class HabitService extends clientOf({
  getHabitList: ({ date }: OnDay = {}) => data<Types.Habit[]>(get('/habits', { date })),
  getHabitDetails: needs(['habitId'], ({ habitId, date }: OfHabit & OnDay) =>
    data<Types.Habit>(get(path`/habits/${habitId}`, { date })),
  ),
  startHabit: needs(
    ['habitId', 'userRequest'],
    ({ habitId, userRequest }: OfHabit & { userRequest: { prompt: null; start_date: string } }) =>
      data(post(path`/habits/${habitId}`, userRequest)),
  ),
  stopHabit: needs(['habitId'], ({ habitId, date }: OfHabit & OnDay) =>
    data(remove(path`/habits/${habitId}`, { date })),
  ),

  performHabit: needs(['habitId'], ({ habitId, date }: OfHabit & OnDay) =>
    data(post(path`/habits/${habitId}/done`, undefined, { query: { date } })),
  ),
  cancelHabit: needs(['habitId'], ({ habitId, date }: OfHabit & OnDay) =>
    data(remove(path`/habits/${habitId}/done`, { date })),
  ),
  getDailyProgressList: needs(['fromDate', 'toDate'], ({ fromDate, toDate }: Days) =>
    data<Types.HabitDayProgress[]>(get('/habits/days', { from_date: fromDate, to_date: toDate })),
  ),
  getDailyProgress: needs(['habitId', 'fromDate', 'toDate'], ({ habitId, fromDate, toDate }: OfHabit & Days) =>
    data<Types.HabitDayProgress[]>(get(path`/habits/${habitId}/days`, { from_date: fromDate, to_date: toDate })),
  ),
  getStats: needs(['habitId'], ({ habitId }: OfHabit) => data<Types.HabitStats>(get(path`/habits/${habitId}/stats`))),

  updateBuiltInPrompt: needs(['habitId', 'promptId'], ({ habitId, promptId }: OfHabit & { promptId: Id }) =>
    data(put(path`/habits/${habitId}/prompt`, { prompt_id: promptId })),
  ),
  updateCustomPrompt: needs(
    ['habitId', 'customMessage'],
    ({ habitId, customMessage }: OfHabit & { customMessage: string }) =>
      data(put(path`/habits/${habitId}/prompt`, { custom_message: customMessage })),
  ),
  removePrompt: needs(['habitId'], ({ habitId }: OfHabit) => remove(path`/habits/${habitId}/prompt`)),

  getNotifications: needs(['habitId'], ({ habitId }: OfHabit) =>
    data<Types.HabitNotificationConfiguration[]>(get(path`/habits/${habitId}/notifications`)),
  ),
  getAllNotifications: ({ enabled }: { enabled?: boolean } = {}) =>
    data<Types.HabitNotificationConfiguration[]>(get('/notifications', { enabled })),
  // Null removes a time or days; undefined would leave them unchanged.
  updateNotification: needs(
    ['habitId', 'notificationType', 'enabled'],
    ({ habitId, notificationType, enabled, reminderTime, weekDays }: Reminder) =>
      data<Types.HabitNotificationConfiguration>(
        put(path`/habits/${habitId}/notifications/${notificationType}`, {
          enabled,
          reminder_time: reminderTime || null,
          week_days: weekDays ?? null,
        }),
      ),
  ),
}) {}

/** The habits that members can start, and those that they have. */
export const Habits = {
  Categories: { Types: {}, Service: CategoryService },
  Habits: { Types, Service: HabitService },
};
