import { requestPermission } from './phonePermission';
import type { Push } from './push.types';
import { simulatedPhone } from './simulatedPhone';

let stopListening = () => {};
let fetchToken = () => {};

export const push: Push = {
  configure({ onRegister, onNotification, onRegistrationError }) {
    stopListening = simulatedPhone.onNotification(onNotification);
    simulatedPhone.onPushToken(onRegister);
    simulatedPhone.onPushRefusal(onRegistrationError);
    // As on a real phone, the answer arrives later.
    fetchToken = () => void setTimeout(() => onRegister(`simulated-${simulatedPhone.settings.uniqueId}`));
    fetchToken();
  },
  getLaunchNotification: async () => simulatedPhone.launchNotification,
  setBadgeNumber: simulatedPhone.setBadge,
  dismissAll: () => simulatedPhone.setBadge(0),
  finish: () => {},
  unregister: () => stopListening(),
  async requestPermissions() {
    const isAllowed = (await requestPermission('notifications')) === 'granted';
    if (isAllowed) fetchToken();
    return { alert: isAllowed ? 1 : 0 };
  },
  async createChannel({ id }) {
    if (simulatedPhone.settings.platform === 'android') simulatedPhone.addChannel(id);
  },
  channelExists: async (id) => simulatedPhone.settings.channels.includes(id),
};
