import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import type { Notification, Push } from './push.types';
import { storage } from './storage';

type Response = Notifications.NotificationResponse;

/** The payload as the sender wrote it. The package's own `content.data` holds only a part of it on iOS. */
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

// Read while the app loads: later answers may belong to a notification that was opened meanwhile.
const launch = Notifications.getLastNotificationResponse();

/** Where the device keeps which notification the app was last started by. */
const LAUNCHED_BY = 'launched-by';

let fetchToken = () => {};

export const push: Push = {
  configure({ onRegister, onNotification, onRegistrationError }) {
    Notifications.addPushTokenListener((token) => onRegister(token.data));
    Notifications.addNotificationReceivedListener((notification) => onNotification(arrived(notification)));
    Notifications.addNotificationResponseReceivedListener((response) => {
      // The system repeats the launch notification to the first listener, and the app asks for that one itself.
      if (!launch || idOf(response) !== idOf(launch)) onNotification(opened(response));
    });
    // The listener above hears of the token as well.
    fetchToken = () => void Notifications.getDevicePushTokenAsync().catch(onRegistrationError);
    fetchToken();
  },
  async getLaunchNotification() {
    if (!launch) return null;
    const name = `${idOf(launch)} ${launch.notification.date}`;
    // Android hands it out again when it has closed the app meanwhile, or the app has started itself anew.
    if ((await storage.get(LAUNCHED_BY).catch(() => null)) === name) return null;
    await storage.set(LAUNCHED_BY, name).catch(() => undefined);
    return opened(launch);
  },
  setBadgeNumber: (count) => void Notifications.setBadgeCountAsync(count).catch(() => false),
  dismissAll() {
    push.setBadgeNumber(0);
    Notifications.dismissAllNotificationsAsync().catch(() => undefined);
  },
  // The package tells iOS by itself as soon as its listeners have run.
  finish: () => {},
  unregister: () => void Notifications.unregisterForNotificationsAsync().catch(() => undefined),
  async requestPermissions() {
    const { granted, ios } = await Notifications.requestPermissionsAsync();
    const isAllowed = ios ? ios.allowsAlert === true : granted;
    // This also puts a device back that was taken off notifications.
    if (isAllowed) fetchToken();
    return { alert: isAllowed ? 1 : 0 };
  },
  async createChannel({ id, name, importance }) {
    // The package has a scale of its own, with the same end.
    await Notifications.setNotificationChannelAsync(id, {
      name,
      importance: Notifications.AndroidImportance.MAX - 5 + importance,
    });
  },
  channelExists: async (id) => (await Notifications.getNotificationChannelAsync(id)) !== null,
};
