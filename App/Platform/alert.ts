import { Alert as SystemAlert } from 'react-native';
import type { Alert, SetAlertsAside } from './alert.types';

export const alert: Alert = (title, message, buttons, options) =>
  SystemAlert.alert(title, message, buttons, { cancelable: true, ...options });

/** Phones draw their own alerts, and no app can hide them. */
export const setAlertsAside: SetAlertsAside = () => () => {};
