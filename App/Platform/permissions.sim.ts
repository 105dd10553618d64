import type { Permission, Permissions } from './permissions.types';
import { permissionStatus, requestPermission } from './phonePermission';
import { simulatedPhone } from './simulatedPhone';

const exists = (permission: Permission) =>
  simulatedPhone.settings.platform === 'android' || !['notifications', 'bluetooth'].includes(permission);

export const permissions: Permissions = {
  check: async (permission) => (exists(permission) ? permissionStatus(permission) : null),
  request: async (permission) => (exists(permission) ? requestPermission(permission) : null),
  notificationStatus: async () => permissionStatus('notifications'),
  openSettings: async () => simulatedPhone.openSettings(),
  openNotificationSettings: async () => simulatedPhone.openSettings(),
  // The simulated phone can receive notifications, unlike an emulator.
  isEmulator: () => false,
};
