/** A notification that the device will show. `date` is the next time. */
export type ScheduledNotification = {
  id: string;
  date?: Date;
  title?: string;
  message?: string;
  repeatInterval?: string;
  soundName?: string;
  number?: number;
  data?: Record<string, unknown>;
};

/** Appears at `date` and then every day or week at the same local time, in whatever time zone the device is. */
export type Reminder = {
  /** The notification channel on Android. */
  channelId: string;
  date: Date;
  repeat: 'day' | 'week';
  title: string;
  /** The second line on iOS, small text on Android. */
  subtitle?: string;
  message: string;
  data: Record<string, unknown>;
};

/** Browsers don't support this: nothing is scheduled, and the list is empty. */
export interface LocalNotifications {
  schedule(reminder: Reminder): Promise<void>;
  listScheduled(): Promise<ScheduledNotification[]>;
  cancel(id: string): Promise<void>;
  cancelAll(): Promise<void>;
}
