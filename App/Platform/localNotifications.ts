import * as Notifications from 'expo-notifications';
import type { LocalNotifications, Reminder } from './localNotifications.types';
import { nextOccurrence, type WallTime, wallTimeOf } from './nextOccurrence';
import { timeZoneNow } from './timeZone';

const { DAILY, WEEKLY } = Notifications.SchedulableTriggerInputTypes;

/** Stored with each notification, because the system doesn't report the next date of a repeated one. */
type Rhythm = Pick<Reminder, 'repeat'> & { firstTime: WallTime; timeZone: string };

const dataOf = ({ data }: Notifications.NotificationContent) => (data ?? {}) as { rhythm?: Rhythm };

// While the app is open, it decides which notifications are shown. For push notifications, the app has its own banner.
Notifications.setNotificationHandler({
  async handleNotification({ request }) {
    const isReminder = dataOf(request.content).rhythm !== undefined;
    return {
      shouldShowBanner: isReminder,
      shouldShowList: isReminder,
      shouldPlaySound: isReminder,
      shouldSetBadge: false,
    };
  },
});

export const localNotifications: LocalNotifications = {
  async schedule({ channelId, date, repeat, title, subtitle, message, data }) {
    const rhythm: Rhythm = { repeat, firstTime: wallTimeOf(date), timeZone: timeZoneNow() };
    const time = { channelId, hour: date.getHours(), minute: date.getMinutes() };
    await Notifications.scheduleNotificationAsync({
      content: { title, subtitle, body: message, data: { ...data, rhythm } },
      // In the package, weekdays start with 1 for Sunday.
      trigger: repeat === 'day' ? { type: DAILY, ...time } : { type: WEEKLY, weekday: date.getDay() + 1, ...time },
    });
  },
  async listScheduled() {
    const requests = await Notifications.getAllScheduledNotificationsAsync();
    return requests.map(({ identifier, content }) => {
      const { rhythm, ...data } = dataOf(content);
      return {
        id: identifier,
        // After a change of time zone, Android may still use the old one, so the next date is unknown.
        date: rhythm?.timeZone === timeZoneNow() ? nextOccurrence(rhythm.firstTime, rhythm.repeat) : undefined,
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
