import { device } from '../Platform/device';
import type { Device } from '../Platform/device.types';
import { randomId } from '../Platform/randomId';

let fallbackId: string | undefined;

/** Information about the device, with an id that is always unique. Devices without one get a new id at each launch. */
export const SafeDeviceInfo: Device = {
  ...device,
  getUniqueId() {
    const id = device.getUniqueId();
    if (id !== 'unknown') return id;
    fallbackId ??= randomId();
    return fallbackId;
  },
};
