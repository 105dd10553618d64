import * as Notifications from 'expo-notifications';
import { localNotifications } from './localNotifications';

const mockScheduled: object[] = [];
jest.mock('expo-notifications', () => ({
  SchedulableTriggerInputTypes: {},
  setNotificationHandler: jest.fn(),
  scheduleNotificationAsync: async (request: object) => void mockScheduled.push(request),
  getAllScheduledNotificationsAsync: async () => mockScheduled,
}));
const [handler] = jest.mocked(Notifications.setNotificationHandler).mock.calls[0] ?? [];

beforeAll(() => {
  const reminder = { channelId: 'habits', repeat: 'day', title: 'Reminder', message: 'Walk', data: {} } as const;
  return localNotifications.schedule({ ...reminder, date: new Date(2030, 0, 1, 9) });
});

test('while the app is open, the system shows reminders but not push notifications', async () => {
  const isShown = async (request: object) =>
    (await handler?.handleNotification({ date: 0, request } as Notifications.Notification))?.shouldShowBanner;
  expect(await isShown(mockScheduled[0] ?? {})).toBe(true);
  expect(await isShown({ trigger: { type: 'push' }, content: { data: null } })).toBe(false);
});

test('in another time zone, a reminder has no known date and is set again', async () => {
  const dates = async () => (await localNotifications.listScheduled()).map(({ date }) => date?.getHours());
  expect(await dates()).toEqual([9]);
  const elsewhere = { timeZone: 'Pacific/Auckland' } as Intl.ResolvedDateTimeFormatOptions;
  jest.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockReturnValue(elsewhere);
  expect(await dates()).toEqual([undefined]);
});
