import type { Permissions } from './permissions.types';

/** Browsers ask by themselves when a page first uses a feature, and a page can't open their settings. */
export const permissions: Permissions = {
  check: async () => null,
  request: async () => null,
  // Browsers never receive notifications.
  notificationStatus: async () => 'blocked',
  openSettings: async () => {},
  openNotificationSettings: async () => {},
  isEmulator: () => false,
};
