import type { Permission, PermissionStatus } from '../permissions.types';

/** What a video call asks of the device. */
export interface VideoDevices {
  /** Null: this platform has no such permission. */
  check(permission: Permission): Promise<PermissionStatus | null>;
  request(permission: Permission): Promise<PermissionStatus | null>;
  /** The call will not come to it: switches off what has been opened for it. */
  release(): void;
}

export interface BrowserVideoDevices extends VideoDevices {
  /** The member's picture and sound, for whoever publishes them and ends their tracks. */
  take(): Promise<MediaStream>;
  /** Ends the picture and opens that of the device's next camera. */
  nextCamera(picture: MediaStreamTrack): Promise<MediaStreamTrack>;
}
