export type AlertButton = { text: string; onPress?: () => void; style?: 'cancel' | 'default' | 'destructive' };
export type AlertOptions = { cancelable?: boolean };

/** Shows an alert and returns at once. The pressed button's `onPress` is called later. */
export type Alert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => void;

/** Hides all open alerts, but not later ones. Returns the function that shows them again. */
export type SetAlertsAside = () => () => void;
