import { SafeDeviceInfo } from '../Core/SafeDeviceInfo';
import { device } from '../Platform/device';
import { randomId } from '../Platform/randomId';

/** Marks the posts that are sent from here. Of two tabs of one browser, each must show what the other has sent. */
export const thisDevice = device.platform === 'web' ? randomId() : SafeDeviceInfo.getUniqueId();
