export type AlertButton = { text: string; onPress?: () => void; style?: 'cancel' | 'default' | 'destructive' };
export type AlertOptions = { cancelable?: boolean };

/** One modal alert. Returns at once; the choice arrives through a button's `onPress`. */
export type Alert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => void;

/** Hides the alerts that wait for an answer, and returns the function that shows them again. Later ones are not hidden. */
export type SetAlertsAside = () => () => void;
