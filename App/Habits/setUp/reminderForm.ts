import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import type { HabitNotificationConfiguration, HabitReminderValues } from '../state/records';

export type HabitReminderFormValues = {
  enabled: boolean;
  /** Starts with Monday. */
  weekDays: boolean[];
  /** Local time, as "HH:mm". */
  reminderTime: string | null;
};

const WEEK = [1, 2, 3, 4, 5, 6, 7] as const;

export const mapDataToFormValues = (data?: HabitNotificationConfiguration): HabitReminderFormValues => ({
  enabled: data?.enabled ?? false,
  weekDays: WEEK.map((day) => data?.week_days?.includes(day) ?? true),
  reminderTime: data?.reminder_time?.slice(0, 5) ?? null,
});

export const mapFormValuesToData = ({
  enabled,
  weekDays,
  reminderTime,
}: HabitReminderFormValues): HabitReminderValues => ({
  enabled,
  weekDays: WEEK.filter((day) => weekDays[day - 1]),
  reminderTime: reminderTime && `${reminderTime}:00`,
});

/** Today at this time of day. */
export function timeOf(text: string): Date {
  const [hours = 0, minutes = 0] = text.split(':').map(Number);
  return dayjs(clock.now()).startOf('day').hour(hours).minute(minutes).toDate();
}

/** The time in the member's language: "7:30 AM" or "7 h 30". */
export const clockText = (text: string): string => dayjs(timeOf(text)).format('LT');
