export type Notification = {
  data?: Record<string, unknown>;
  getData?: () => Record<string, unknown>;
  /** iOS: true when the member opened the notification. */
  userInteraction?: boolean;
};

export type PushHandlers = {
  onRegister(token: string | null): void;
  onNotification(notification: Notification): void;
  onRegistrationError(error: unknown): void;
};

/** Android sorts notifications into channels, which a member can silence one by one. Importance goes up to 5. */
export type NotificationChannel = { id: string; name: string; importance: number };

export interface Push {
  /** Listens; asks for no permission and does not deliver the launch notification by itself. */
  configure(handlers: PushHandlers): void;
  /** The notification that started the app, if one did. */
  getLaunchNotification(): Promise<Notification | null>;
  setBadgeNumber(count: number): void;
  /** Takes away the badge, and the notifications that still wait to be read. */
  dismissAll(): void;
  /** iOS wants to be told that a notification has been handled. */
  finish(notification: Notification): void;
  /** Takes this device off remote notifications. */
  unregister(): void;
  /** Asks the member, if the system still lets the app ask. `alert` is 1 when notifications may be shown. */
  requestPermissions(): Promise<{ alert: 0 | 1 }>;
  createChannel(channel: NotificationChannel): Promise<void>;
  /** Always false where there are no channels. */
  channelExists(id: string): Promise<boolean>;
}
