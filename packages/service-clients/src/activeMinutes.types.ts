import type { Bilingual, Id, ValueOf } from './common.types';

export const ActivityType = {
  STEPS: 'steps',
  RUNNING: 'running',
  CYCLING: 'cycling',
  SWIMMING: 'swimming',
  WHEELCHAIR: 'wheelchair',
  YOGA: 'yoga',
  OTHER: 'other',
} as const;
export type ActivityType = ValueOf<typeof ActivityType>;

export const ActivityMetric = { DistanceMeters: 'distance_meters', Steps: 'steps' } as const;
export type ActivityMetric = ValueOf<typeof ActivityMetric>;

export const TargetChangeType = {
  MANAUL: 'manual',
  ACCEPT_PROMPT: 'accept_prompt',
  DECLINE_PROMPT: 'decline_prompt',
  POSTPONE_PROMPT: 'postpone_prompt',
} as const;
export type TargetChangeType = ValueOf<typeof TargetChangeType>;

export const TrackerName = {
  Fitbit: 'FITBIT',
  SamsungHealth: 'SAMSUNG',
  GoogleFit: 'GOOGLE',
  AppleHealth: 'APPLE',
  Garmin: 'GARMIN',
  Strava: 'STRAVA',
  Withings: 'WITHINGS',
} as const;
export type TrackerName = ValueOf<typeof TrackerName>;

/** Trackers that the app reads on the device itself. */
export const SDKTrackers = { AppleHealth: 'APPLE' } as const;
export type SDKTrackers = ValueOf<typeof SDKTrackers>;

export const TrackerStatus = { Connected: 'connected', Disconnected: 'disconnected', Broken: 'broken' } as const;
export type TrackerStatus = ValueOf<typeof TrackerStatus>;

export const ChallengeStatus = { Ongoing: 'ongoing', Completed: 'completed', Upcoming: 'upcoming' } as const;
export type ChallengeStatus = ValueOf<typeof ChallengeStatus>;

export type WeeklyActiveMinutes = {
  weekly_goal: number;
  /** A new goal that the service suggests. */
  suggested_weekly_goal?: number | null;
  daily_goal: number;
  weekly_progress: { minutes: number; percentage: number };
  days: { date: string; minutes: number; percentage: number }[];
  last_update?: string | null;
  confetti_already_shown: boolean;
};

export type ActiveMinutesWeek = {
  start: string;
  end: string;
  /** Unique for each week in a list. */
  dateRange: string;
  weekly_goal: number;
  weekly_progress: { minutes: number };
  activities: { activity: ActivityType; minutes: number }[];
};

export type TrackerConnection = {
  id: Id;
  provider: TrackerName;
  status: TrackerStatus;
  created_at: string;
  /** Missing until the tracker has sent data. */
  last_synced_at?: string | null;
};

export type ActiveMinutesChallenge = {
  id: Id;
  status: ChallengeStatus;
  activity?: ActivityType | null;
  metric: ActivityMetric;
  title: Bilingual;
  description: Bilingual;
  image: Bilingual;
  brought_by?: Bilingual | null;
  starts_at: string;
  ends_at: string;
  /** Missing until the member joins. */
  joined_at?: string | null;
  rank?: number | null;
  score?: number | null;
};

export type LeaderboardEntry = {
  user_id: Id;
  rank: number;
  user_display_name: string;
  metric_value: number;
  last_synced_at?: string | null;
};
