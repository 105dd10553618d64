import { Linking, Platform } from 'react-native';
import * as DeviceInfo from 'react-native-device-info';
import * as System from 'react-native-permissions';
import type { Permission, Permissions } from './permissions.types';

const { ANDROID, IOS } = System.PERMISSIONS;

const names: Partial<Record<Permission, System.Permission>> =
  Platform.OS === 'ios'
    ? { location: IOS.LOCATION_WHEN_IN_USE, camera: IOS.CAMERA, microphone: IOS.MICROPHONE }
    : {
        location: ANDROID.ACCESS_COARSE_LOCATION,
        camera: ANDROID.CAMERA,
        microphone: ANDROID.RECORD_AUDIO,
        bluetooth: ANDROID.BLUETOOTH_CONNECT,
      };

const openSettings = () => Linking.openSettings();

const notificationStatus = async () => (await System.checkNotifications()).status;

/** Older versions of Android have no such permission, so the package has separate functions for it. */
const isForNotifications = (permission: Permission) => Platform.OS === 'android' && permission === 'notifications';

export const permissions: Permissions = {
  async check(permission) {
    if (isForNotifications(permission)) return notificationStatus();
    const name = names[permission];
    return name ? System.check(name) : null;
  },
  async request(permission) {
    if (isForNotifications(permission)) return (await System.requestNotifications()).status;
    const name = names[permission];
    if (name === ANDROID.ACCESS_COARSE_LOCATION) {
      // Android only offers the exact location together with the approximate one. The member may allow just the latter.
      return (await System.requestMultiple([ANDROID.ACCESS_FINE_LOCATION, name]))[name];
    }
    return name ? System.request(name) : null;
  },
  notificationStatus,
  openSettings,
  openNotificationSettings: (bundleId) =>
    Platform.OS === 'ios'
      ? openSettings()
      : Linking.sendIntent('android.settings.APP_NOTIFICATION_SETTINGS', [
          { key: 'android.provider.extra.APP_PACKAGE', value: bundleId },
        ]),
  isEmulator: DeviceInfo.isEmulatorSync,
};
