import { device } from '../Platform/device';
import type { Notification } from '../Platform/push.types';

const record = (value: unknown): Record<string, unknown> | undefined =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : undefined;

const text = (value: unknown) => (typeof value === 'string' && value !== '' ? value : undefined);

const dataOf = (notification: Notification | null | undefined) =>
  record(notification?.data) ?? record(notification?.getData?.());

/** The conversation that a notification is about. */
export const getChannelIdFromNotification = (notification?: Notification | null) =>
  text(dataOf(notification)?.channelId);

/** The link that a notification carries; on iOS only once the member has opened it. */
export function getDeeplinkFromNotification(notification?: Notification | null): string | undefined {
  const data = dataOf(notification);
  // Android sends one key with a dot in its name, iOS nested records.
  if (device.platform !== 'ios') return text(data?.['pinpoint.deeplink']);
  return notification?.userInteraction ? text(record(record(data?.data)?.pinpoint)?.deeplink) : undefined;
}
