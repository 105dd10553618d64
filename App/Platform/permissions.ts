import { Linking, Platform } from 'react-native';
import * as DeviceInfo from 'react-native-device-info';
import * as System from 'react-native-permissions';
import type { Permission, Permissions } from './permissions.types';
import { storage } from './storage';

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

/** Stored while Android would no longer ask the member for the location. */
const LOCATION_BLOCKED = 'locationBlocked';

/**
 * On Android, only a request answers "blocked"; a check still says "denied". The app would then ask for the location at
 * every start, although the system shows no question any more.
 */
async function checkLocation(): Promise<System.PermissionStatus> {
  const status = await System.check(ANDROID.ACCESS_COARSE_LOCATION);
  const isBlocked = (await storage.get(LOCATION_BLOCKED).catch(() => null)) !== null;
  if (isBlocked && status === 'denied') return 'blocked';
  if (isBlocked) await storage.remove(LOCATION_BLOCKED).catch(() => undefined);
  return status;
}

async function requestLocation(): Promise<System.PermissionStatus> {
  const { ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION } = ANDROID;
  // Android only offers the exact location together with the approximate one. The member may allow just the latter.
  const status = (await System.requestMultiple([ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION]))[ACCESS_COARSE_LOCATION];
  const remember = status === 'blocked' ? storage.set(LOCATION_BLOCKED, 'true') : storage.remove(LOCATION_BLOCKED);
  await remember.catch(() => undefined);
  return status;
}

export const permissions: Permissions = {
  async check(permission) {
    if (isForNotifications(permission)) return notificationStatus();
    const name = names[permission];
    if (name === ANDROID.ACCESS_COARSE_LOCATION) return checkLocation();
    return name ? System.check(name) : null;
  },
  async request(permission) {
    if (isForNotifications(permission)) return (await System.requestNotifications()).status;
    const name = names[permission];
    if (name === ANDROID.ACCESS_COARSE_LOCATION) return requestLocation();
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
