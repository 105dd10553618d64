import { device } from '../Platform/device';
import type { Notification } from '../Platform/push.types';

const record = (value: unknown): Record<string, unknown> | undefined =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : undefined;

const text = (value: unknown) => (typeof value === 'string' && value !== '' ? value : undefined);

const dataOf = (notification: Notification | null | undefined) =>
  record(notification?.data) ?? record(notification?.getData?.());

/** The id of the conversation that a notification is about. */
export const getChannelIdFromNotification = (notification?: Notification | null) =>
  text(dataOf(notification)?.channelId);

/** The link in a notification. On iOS, only after the member has tapped the notification. */
export function getDeeplinkFromNotification(notification?: Notification | null): string | undefined {
  const data = dataOf(notification);
  // Android sends a single key with a dot in its name, iOS sends nested records.
  if (device.platform !== 'ios') return text(data?.['pinpoint.deeplink']);
  return notification?.userInteraction ? text(record(record(data?.data)?.pinpoint)?.deeplink) : undefined;
}
