import { device } from '../Platform/device';
import type { Device } from '../Platform/device.types';
import { randomId } from '../Platform/randomId';

let fallbackId: string | undefined;

/** Device information with an id that can be told from every other device's, at least until the next launch. */
export const SafeDeviceInfo: Device = {
  ...device,
  getUniqueId() {
    const id = device.getUniqueId();
    if (id !== 'unknown') return id;
    fallbackId ??= randomId();
    return fallbackId;
  },
};
