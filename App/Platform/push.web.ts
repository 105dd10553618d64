import type { Push } from './push.types';

/** The services send notifications only to phones, so browsers get no token. */
export const push: Push = {
  configure: () => {},
  getLaunchNotification: async () => null,
  setBadgeNumber: () => {},
  dismissAll: () => {},
  finish: () => {},
  unregister: () => {},
  requestPermissions: async () => ({ alert: 0 }),
  createChannel: async () => {},
  channelExists: async () => false,
};
