import { device } from '../Platform/device';
import { location } from '../Platform/location';
import { permissions } from '../Platform/permissions';
import type { Permission, PermissionStatus } from '../Platform/permissions.types';

/** Null if the platform doesn't have this permission. */
type Answer = Promise<PermissionStatus | null>;

export const checkLocationState = (): Answer => permissions.check('location');
export const requestLocation = (): Answer => permissions.request('location');
export const checkCameraState = (): Answer => permissions.check('camera');
export const requestCameraPermission = (): Answer => permissions.request('camera');
export const requestPostNotificationsPermissions = (): Answer => permissions.request('notifications');

// Nothing uses these functions for the microphone and Bluetooth yet, because video calls ask through `videoDevices`.
export const checkMicrophoneState = (): Answer => permissions.check('microphone');
export const requestMicrophonePermission = (): Answer => permissions.request('microphone');
export const checkBluetoothConnectState = (): Answer => permissions.check('bluetooth');
export const requestBluetoothConnectPermission = (): Answer => permissions.request('bluetooth');
export const getBluetoothConnectPermission = (): Permission | null =>
  device.platform === 'android' ? 'bluetooth' : null;

/** Whether the app may show notifications. Emulators never receive any, so their answer is ignored. */
export const checkPostNotificationsState = async (): Promise<PermissionStatus> =>
  permissions.isEmulator() ? 'unavailable' : permissions.notificationStatus();

/** The reason why the system could not find the device's location. `error` is the name of the error code. */
type LocationError = { error?: string; message: string };

/** The error contains a numeric code, and a field for each code that the system knows: { code: 3, TIMEOUT: 3 }. */
export function toLocationError(failure: unknown): LocationError {
  const { code, message = 'UNDEFINED', ...names } = Object(failure);
  if (code === undefined) return { error: 'UNDEFINED', message };
  const [name] = Object.entries(names).findLast(([, value]) => value === code) ?? [];
  return { error: name, message };
}

/** Whether the device's location services are on. Throws a `LocationError` if the system can't tell. */
export async function checkLocationService(): Promise<boolean> {
  try {
    return await location.servicesEnabled();
  } catch (failure) {
    throw toLocationError(failure);
  }
}

/** Asks the member to switch on the location services. Returns whether they did. */
export async function requestLocationService(): Promise<boolean> {
  try {
    await location.enableNetworkProvider();
    return true;
  } catch {
    return false;
  }
}
