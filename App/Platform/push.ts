import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import type { Notification, Push } from './push.types';
import { storage } from './storage';

type Response = Notifications.NotificationResponse;

/** The complete payload. On iOS, the package's `content.data` contains only part of it. */
function payloadOf({ request }: Notifications.Notification): Record<string, unknown> {
  const { trigger, content } = request;
  if (trigger && 'type' in trigger && trigger.type === 'push') {
    if (Platform.OS === 'ios' && trigger.payload) {
      const { aps, ...payload } = trigger.payload;
      return payload;
    }
    if (trigger.remoteMessage) return trigger.remoteMessage.data;
  }
  return content.data ?? {};
}

const arrived = (notification: Notifications.Notification): Notification => ({
  data: payloadOf(notification),
  userInteraction: false,
});
const opened = ({ notification }: Response): Notification => ({ data: payloadOf(notification), userInteraction: true });

const idOf = (response: Response | null) => response?.notification.request.identifier;

// Read this while the app loads, because a later call may return a notification that was opened since.
const launch = Notifications.getLastNotificationResponse();

/** The storage entry for the notification that last started the app. */
const LAUNCHED_BY = 'launched-by';

let fetchToken = () => {};

export const push: Push = {
  configure({ onRegister, onNotification, onRegistrationError }) {
    Notifications.addPushTokenListener((token) => onRegister(token.data));
    Notifications.addNotificationReceivedListener((notification) => onNotification(arrived(notification)));
    Notifications.addNotificationResponseReceivedListener((response) => {
      // The system also reports the notification that started the app, which `getLaunchNotification` already returns.
      if (!launch || idOf(response) !== idOf(launch)) onNotification(opened(response));
    });
    // The token listener above receives the token.
    fetchToken = () => void Notifications.getDevicePushTokenAsync().catch(onRegistrationError);
    fetchToken();
  },
  async getLaunchNotification() {
    if (!launch) return null;
    const name = `${idOf(launch)} ${launch.notification.date}`;
    // Android returns the same notification again after the app was closed by the system or has restarted.
    if ((await storage.get(LAUNCHED_BY).catch(() => null)) === name) return null;
    await storage.set(LAUNCHED_BY, name).catch(() => undefined);
    return opened(launch);
  },
  setBadgeNumber: (count) => void Notifications.setBadgeCountAsync(count).catch(() => false),
  dismissAll() {
    push.setBadgeNumber(0);
    Notifications.dismissAllNotificationsAsync().catch(() => undefined);
  },
  // The package reports this to iOS after its listeners have run.
  finish: () => {},
  unregister: () => void Notifications.unregisterForNotificationsAsync().catch(() => undefined),
  async requestPermissions() {
    const { granted, ios } = await Notifications.requestPermissionsAsync();
    const isAllowed = ios ? ios.allowsAlert === true : granted;
    // This also registers the device again if it was unregistered.
    if (isAllowed) fetchToken();
    return { alert: isAllowed ? 1 : 0 };
  },
  async createChannel({ id, name, importance }) {
    // The package's scale has different numbers, but also ends with the highest importance.
    await Notifications.setNotificationChannelAsync(id, {
      name,
      importance: Notifications.AndroidImportance.MAX - 5 + importance,
    });
  },
  channelExists: async (id) => (await Notifications.getNotificationChannelAsync(id)) !== null,
};
