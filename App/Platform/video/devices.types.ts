import type { Permission, PermissionStatus } from '../permissions.types';

/** Permissions, camera and microphone for video calls. */
export interface VideoDevices {
  /** Null if the platform has no such permission. */
  check(permission: Permission): Promise<PermissionStatus | null>;
  request(permission: Permission): Promise<PermissionStatus | null>;
  /** Switches off what was opened for a call that doesn't take place. */
  release(): void;
}

export interface BrowserVideoDevices extends VideoDevices {
  /** Returns the member's picture and sound. The caller has to stop the tracks. */
  take(): Promise<MediaStream>;
  /** Stops the picture and opens the device's next camera. */
  nextCamera(picture: MediaStreamTrack): Promise<MediaStreamTrack>;
}
