export type PlatformName = 'ios' | 'android' | 'web';

export interface Device {
  /** All code finds out here on which platform it runs. */
  readonly platform: PlatformName;
  /** The version of the system; on Android the API level. */
  readonly systemVersion: string;
  /** The version of React Native, or "0.0.0" in browsers. */
  readonly runtimeVersion: string;
  /** Can return "unknown". In browsers it is a random id that is stored there. */
  getUniqueId(): string;
  getBundleId(): string;
  getVersion(): string;
  getBuildNumber(): string;
  /** Version and build number, such as "1.0.0.1". */
  getReadableVersion(): string;
  getApplicationName(): string;
}
