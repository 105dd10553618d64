export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited';
export type Permission = 'location' | 'camera' | 'microphone' | 'notifications' | 'bluetooth';

/** Null where the platform has no such permission: everywhere in a browser, "notifications" and "bluetooth" on iOS. */
export interface Permissions {
  check(permission: Permission): Promise<PermissionStatus | null>;
  request(permission: Permission): Promise<PermissionStatus | null>;
  /** Whether notifications are shown, which is not a run-time permission on every system. Never "denied" in a browser. */
  notificationStatus(): Promise<PermissionStatus>;
  /** Opens this app's page in the system's settings. */
  openSettings(): Promise<void>;
  /** Android: the page for this app's notifications; elsewhere as `openSettings`. */
  openNotificationSettings(bundleId: string): Promise<void>;
  isEmulator(): boolean;
}
