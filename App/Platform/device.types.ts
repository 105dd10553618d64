export type PlatformName = 'ios' | 'android' | 'web';

export interface Device {
  /** The one place that says which platform this is. */
  readonly platform: PlatformName;
  /** Version of the system; on Android the API level. */
  readonly systemVersion: string;
  /** Version of the user-interface runtime, "0.0.0" in a browser. */
  readonly runtimeVersion: string;
  /** May answer "unknown"; in a browser a random id kept for that browser. */
  getUniqueId(): string;
  getBundleId(): string;
  getVersion(): string;
  getBuildNumber(): string;
  /** Version and build number in one text, "1.0.0.1". */
  getReadableVersion(): string;
  getApplicationName(): string;
}
