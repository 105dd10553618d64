import { Alert as SystemAlert } from 'react-native';
import type { Alert, SetAlertsAside } from './alert.types';

export const alert: Alert = (title, message, buttons, options) =>
  SystemAlert.alert(title, message, buttons, { cancelable: true, ...options });

/** On phones, the system shows alerts, and an app can't hide them. */
export const setAlertsAside: SetAlertsAside = () => () => {};
