import { permissions } from '../permissions';
import type { VideoDevices } from './devices.types';

export const videoDevices: VideoDevices = {
  check: permissions.check,
  request: permissions.request,
  // Nothing is opened before the call's screen opens.
  release: () => {},
};
