import { AppConfig } from '../../Config/AppConfig';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';
import { device } from '../../Platform/device';
import type { LocalNotifications, Reminder, ScheduledNotification } from '../../Platform/localNotifications.types';
import { withReminders } from '../../Session/reminders';
import type { HabitNotificationConfiguration, NotificationType } from '../state/records';

/** Stored with each reminder on the phone, to identify it later. */
type HabitReminderPayload = { habitId: string; type: NotificationType; repeatType: Reminder['repeat'] };

const payloadOf = ({ data }: ScheduledNotification) => (data ?? {}) as Partial<HabitReminderPayload>;

const EVERY_DAY = 7;

/** The phone's reminders for one configuration, each with its first time. */
function remindersOf(configuration: HabitNotificationConfiguration): Reminder[] {
  const { habit, type, enabled, reminder_time, week_days = [], instruction } = configuration;
  if (!enabled || !reminder_time) return [];
  const [hours = 0, minutes = 0] = reminder_time.split(':').map(Number);
  const now = dayjs(clock.now());
  const isDaily = !configuration.week_days || week_days.length === EVERY_DAY;
  const repeat = isDaily ? 'day' : 'week';
  const days = isDaily ? [now] : week_days.map((day) => now.isoWeekday(day));

  const on = (day: typeof now) => day.startOf('day').hour(hours).minute(minutes);
  // The time may not exist in the night when clocks go forward, and the phone would go on with the shifted one.
  const isPossible = (time: typeof now) => time.hour() === hours && !time.isBefore(now, 'minute');
  const firstFrom = (day: typeof now) =>
    [0, 1, 2].map((count) => on(day.add(count, repeat))).find(isPossible) ?? on(day);

  const heading = I18n.t('Habits.notification.title');
  const name = I18n.serverString(habit.title);
  const [title, subtitle] = device.platform === 'ios' ? [heading, name] : [name, heading];
  return days.map((day) => ({
    channelId: `${AppConfig.ANDROID_APP_IDENTIFIER}.habit_channel`,
    date: firstFrom(day).toDate(),
    repeat,
    title,
    subtitle,
    message: I18n.serverString(instruction) || I18n.t('Habits.notification.defaultInstruction'),
    data: { habitId: habit.identifier, type, repeatType: repeat } satisfies HabitReminderPayload,
  }));
}

async function replace(phone: LocalNotifications, held: ScheduledNotification[], wanted: Reminder[]): Promise<void> {
  for (const { id } of held) await phone.cancel(id);
  for (const reminder of wanted) await phone.schedule(reminder);
}

const belongsTo =
  ({ habit, type }: HabitNotificationConfiguration) =>
  (scheduled: ScheduledNotification) =>
    payloadOf(scheduled).habitId === habit.identifier && payloadOf(scheduled).type === type;

/** The times of all reminders as one text, to compare them. */
const rhythm = (times: { date?: Date; repeat?: string }[]) =>
  times
    .map(({ date, repeat }) => dayjs(date ?? null).format(repeat === 'week' ? '[week] d HH:mm' : '[day] HH:mm'))
    .sort()
    .join();

const isInLine = (held: ScheduledNotification[], wanted: Reminder[]) =>
  rhythm(held.map((one) => ({ date: one.date, repeat: payloadOf(one).repeatType }))) === rhythm(wanted);

/** For a habit that the member has given up. */
export const removeLocalNotificationsForOneHabit = (habitId: string): Promise<void> =>
  withReminders(async (phone) => {
    const scheduled = await phone.listScheduled();
    await replace(
      phone,
      scheduled.filter((one) => payloadOf(one).habitId === habitId),
      [],
    );
  });

/** For a reminder that the member has changed. The habit's reminders of other types stay. */
export const updateLocalNotificationsForOneHabit = (configuration: HabitNotificationConfiguration): Promise<void> =>
  withReminders(async (phone) => {
    const scheduled = await phone.listScheduled();
    await replace(phone, scheduled.filter(belongsTo(configuration)), remindersOf(configuration));
  });

/** Makes the phone's reminders match those of the service, and leaves alone those that already do. */
export async function ensureParityWithConfigs(
  phone: LocalNotifications,
  configurations: HabitNotificationConfiguration[],
): Promise<void> {
  const scheduled = await phone.listScheduled();
  const enabled = configurations.filter((configuration) => configuration.enabled);
  for (const configuration of enabled) {
    const held = scheduled.filter(belongsTo(configuration));
    const wanted = remindersOf(configuration);
    if (!isInLine(held, wanted)) await replace(phone, held, wanted);
  }
  const ownerless = scheduled.filter((one) => !enabled.some((configuration) => belongsTo(configuration)(one)));
  await replace(phone, ownerless, []);
}
