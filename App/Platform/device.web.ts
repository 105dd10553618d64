import { appInfo } from './appInfo';
import type { Device } from './device.types';
import { randomId } from './randomId';

const ID_ENTRY = 'deviceId';

let uniqueId: string | undefined;

/** The chat treats posts from the member's own device as read, so every browser needs a different id. */
function getUniqueId(): string {
  if (!uniqueId) {
    uniqueId = randomId();
    try {
      uniqueId = localStorage.getItem(ID_ENTRY) ?? uniqueId;
      localStorage.setItem(ID_ENTRY, uniqueId);
    } catch {
      // If storage is full or forbidden, the id lasts until the page is closed.
    }
  }
  return uniqueId;
}

export const device: Device = {
  platform: 'web',
  systemVersion: '',
  runtimeVersion: '0.0.0',
  getUniqueId,
  getBundleId: () => appInfo.bundleId,
  getVersion: () => appInfo.version,
  getBuildNumber: () => appInfo.buildNumber,
  getReadableVersion: () => `${appInfo.version}.${appInfo.buildNumber}`,
  getApplicationName: () => appInfo.name,
};
