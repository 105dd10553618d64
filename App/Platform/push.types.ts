export type Notification = {
  data?: Record<string, unknown>;
  getData?: () => Record<string, unknown>;
  /** On iOS: true if the member opened the notification. */
  userInteraction?: boolean;
};

export type PushHandlers = {
  onRegister(token: string | null): void;
  onNotification(notification: Notification): void;
  onRegistrationError(error: unknown): void;
};

/** Android groups notifications into channels, which members can mute separately. `importance` is at most 5. */
export type NotificationChannel = { id: string; name: string; importance: number };

export interface Push {
  /** Starts listening. It doesn't ask for permission, and doesn't report the notification that started the app. */
  configure(handlers: PushHandlers): void;
  /** The notification that started the app, or null. */
  getLaunchNotification(): Promise<Notification | null>;
  setBadgeNumber(count: number): void;
  /** Removes the badge and all unread notifications. */
  dismissAll(): void;
  /** Tells iOS that the notification was handled. */
  finish(notification: Notification): void;
  /** Stops push notifications to this device. */
  unregister(): void;
  /** Asks the member, if the system still allows it. `alert` is 1 if notifications may be shown. */
  requestPermissions(): Promise<{ alert: 0 | 1 }>;
  createChannel(channel: NotificationChannel): Promise<void>;
  /** Always false on systems without channels. */
  channelExists(id: string): Promise<boolean>;
}
