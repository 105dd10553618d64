import type { Push } from './push.types';
import { simulatedPhone } from './simulatedPhone';

let stopListening = () => {};

export const push: Push = {
  configure({ onRegister, onNotification, onRegistrationError }) {
    stopListening = simulatedPhone.onNotification(onNotification);
    simulatedPhone.onPushToken(onRegister);
    simulatedPhone.onPushRefusal(onRegistrationError);
    // A phone, too, answers only after the app has gone on.
    setTimeout(() => onRegister(`simulated-${simulatedPhone.settings.uniqueId}`));
  },
  getLaunchNotification: async () => simulatedPhone.launchNotification,
  setBadgeNumber: simulatedPhone.setBadge,
  finish: () => {},
  unregister: () => stopListening(),
};
