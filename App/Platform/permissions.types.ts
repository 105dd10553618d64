export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited';
export type Permission = 'location' | 'camera' | 'microphone' | 'notifications' | 'bluetooth';

/**
 * Returns null if the platform has no such permission: always in browsers, and for "notifications" and "bluetooth" on
 * iOS.
 */
export interface Permissions {
  check(permission: Permission): Promise<PermissionStatus | null>;
  request(permission: Permission): Promise<PermissionStatus | null>;
  /** Whether notifications are allowed, which not every system treats as a permission. Never "denied" in browsers. */
  notificationStatus(): Promise<PermissionStatus>;
  /** Opens the app's page in the system's settings. */
  openSettings(): Promise<void>;
  /** On Android, opens the settings for the app's notifications; elsewhere the same as `openSettings`. */
  openNotificationSettings(bundleId: string): Promise<void>;
  isEmulator(): boolean;
}
