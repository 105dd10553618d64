import type { Push } from './push.types';

/** The services send to phones only: a browser gets no token, and nothing ever arrives. */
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
