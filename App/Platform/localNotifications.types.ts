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

export interface LocalNotifications {
  listScheduled(): Promise<ScheduledNotification[]>;
  cancel(id: string): Promise<void>;
  cancelAll(): Promise<void>;
}
