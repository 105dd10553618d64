import { SafeDeviceInfo } from '../Core/SafeDeviceInfo';
import { device } from '../Platform/device';
import { randomId } from '../Platform/randomId';

/**
 * Marks the posts that are sent from here. In browsers, each tab has its own id, so that it shows what other tabs send.
 */
export const thisDevice = device.platform === 'web' ? randomId() : SafeDeviceInfo.getUniqueId();
