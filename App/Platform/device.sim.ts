import type { Device } from './device.types';
import { device as browser } from './device.web';
import { simulatedPhone } from './simulatedPhone';

const { platform, uniqueId } = simulatedPhone.settings;

export const device: Device = {
  ...browser,
  platform,
  systemVersion: platform === 'ios' ? '26.0' : '36',
  getUniqueId: () => uniqueId,
};
