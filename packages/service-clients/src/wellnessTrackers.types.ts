import type { ValueOf } from './common.types';
import type { ActivityName, MetricName } from './wellnessChallenges.types';

export const TrackerName = {
  Fitbit: 'fitbit',
  SamsungHealth: 'samsung_health',
  GoogleFit: 'google_fit',
  AppleHealthkit: 'apple_healthkit',
  Garmin: 'garmin',
  Strava: 'strava',
  Withings: 'withings',
  PhoneTracker: 'phone_tracker',
} as const;
export type TrackerName = ValueOf<typeof TrackerName>;

/** Trackers that the app reads on the device itself. */
export const SdkTrackerName = {
  AppleHealthKit: 'apple_healthkit',
  SamsungHealth: 'samsung_health',
  PhoneTracker: 'phone_tracker',
} as const;
export type SdkTrackerName = ValueOf<typeof SdkTrackerName>;

export const TrackerStatus = {
  New: 'new',
  Connected: 'connected',
  Broken: 'broken',
  Disconnected: 'disconnected',
} as const;
export type TrackerStatus = ValueOf<typeof TrackerStatus>;

export type TrackerCatalogueEntry = {
  tracker_name: TrackerName;
  /** The activities that it can measure. */
  activities: ActivityName[];
  /** Pictures by size, such as "200x200". */
  content?: { badge?: Record<string, string> };
};

export type UserTracker = TrackerCatalogueEntry & {
  status: TrackerStatus;
  last_sync_time?: string;
  last_connected?: string;
};

export type TrackerActivity = {
  activity: ActivityName;
  activity_time: string;
  unique_id: string;
  metrics: { metric: MetricName; value: number }[];
};
