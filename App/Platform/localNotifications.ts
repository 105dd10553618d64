import * as Notifications from 'expo-notifications';
import type { LocalNotifications, Reminder } from './localNotifications.types';
import { nextOccurrence, type WallTime, wallTimeOf } from './nextOccurrence';

const { DAILY, WEEKLY } = Notifications.SchedulableTriggerInputTypes;

/** The system does not say when a repeated notification comes next, so each carries its rhythm along. */
type Rhythm = Pick<Reminder, 'repeat'> & { firstTime: WallTime };

export const localNotifications: LocalNotifications = {
  async schedule({ channelId, date, repeat, title, subtitle, message, data }) {
    const rhythm: Rhythm = { repeat, firstTime: wallTimeOf(date) };
    const time = { channelId, hour: date.getHours(), minute: date.getMinutes() };
    await Notifications.scheduleNotificationAsync({
      content: { title, subtitle, body: message, data: { ...data, rhythm } },
      // The package counts weekdays from 1, Sunday.
      trigger: repeat === 'day' ? { type: DAILY, ...time } : { type: WEEKLY, weekday: date.getDay() + 1, ...time },
    });
  },
  async listScheduled() {
    const requests = await Notifications.getAllScheduledNotificationsAsync();
    return requests.map(({ identifier, content }) => {
      const { rhythm, ...data } = (content.data ?? {}) as { rhythm?: Rhythm };
      return {
        id: identifier,
        date: rhythm && nextOccurrence(rhythm.firstTime, rhythm.repeat),
        title: content.title ?? undefined,
        message: content.body ?? undefined,
        repeatInterval: rhythm?.repeat,
        soundName: content.sound ?? undefined,
        data,
      };
    });
  },
  cancel: (id) => Notifications.cancelScheduledNotificationAsync(id),
  cancelAll: () => Notifications.cancelAllScheduledNotificationsAsync(),
};
