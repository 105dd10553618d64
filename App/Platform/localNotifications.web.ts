import type { LocalNotifications } from './localNotifications.types';

export const localNotifications: LocalNotifications = {
  schedule: async () => {},
  listScheduled: async () => [],
  cancel: async () => {},
  cancelAll: async () => {},
};
