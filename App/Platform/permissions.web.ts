import type { Permissions } from './permissions.types';

/** A browser asks by itself when a page first uses something, and has no settings that a page could open. */
export const permissions: Permissions = {
  check: async () => null,
  request: async () => null,
  // Nothing is ever sent to a browser.
  notificationStatus: async () => 'blocked',
  openSettings: async () => {},
  openNotificationSettings: async () => {},
  isEmulator: () => false,
};
