/** A notification that the device itself will show. `date` is its next time. */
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

/** Comes at `date` and then every day or week at the same time on the clock, in whatever time zone the device is. */
export type Reminder = {
  /** Android's notification channel. */
  channelId: string;
  date: Date;
  repeat: 'day' | 'week';
  title: string;
  /** Second line on iOS, small print on Android. */
  subtitle?: string;
  message: string;
  data: Record<string, unknown>;
};

/** A browser keeps none: nothing is scheduled there, and the list is empty. */
export interface LocalNotifications {
  schedule(reminder: Reminder): Promise<void>;
  listScheduled(): Promise<ScheduledNotification[]>;
  cancel(id: string): Promise<void>;
  cancelAll(): Promise<void>;
}
