import { Platform } from 'react-native';
import * as DeviceInfo from 'react-native-device-info';
import type { Device } from './device.types';

const { major, minor, patch } = Platform.constants.reactNativeVersion;

export const device: Device = {
  platform: Platform.OS === 'ios' ? 'ios' : 'android',
  systemVersion: String(Platform.Version),
  runtimeVersion: `${major}.${minor}.${patch}`,
  getUniqueId: DeviceInfo.getUniqueIdSync,
  getBundleId: DeviceInfo.getBundleId,
  getVersion: DeviceInfo.getVersion,
  getBuildNumber: DeviceInfo.getBuildNumber,
  getReadableVersion: DeviceInfo.getReadableVersion,
  getApplicationName: DeviceInfo.getApplicationName,
};
