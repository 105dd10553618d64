import type { Id, ValueOf } from './common.types';
import type { TrackerName } from './wellnessTrackers.types';

export const ChallengeStatus = { UPCOMING: 'upcoming', ONGOING: 'ongoing', COMPLETE: 'complete' } as const;
export type ChallengeStatus = ValueOf<typeof ChallengeStatus>;

export const ChallengeType = { INDIVIDUAL: 'individual', TEAM: 'team' } as const;
export type ChallengeType = ValueOf<typeof ChallengeType>;

export const ActivityName = {
  CYCLING: 'cycling',
  RUNNING: 'running',
  SWIMMING: 'swimming',
  WALKING: 'walking',
  STEPS: 'steps',
} as const;
export type ActivityName = ValueOf<typeof ActivityName>;

export const MetricName = { DURATION: 'duration', DISTANCE: 'distance', CALORIES: 'calories', STEPS: 'steps' } as const;
export type MetricName = ValueOf<typeof MetricName>;

export const Sort = {
  START_DATE: 'start_date',
  START_DATE_ASC: '+start_date',
  START_DATE_DESC: '-start_date',
  END_DATE: 'end_date',
  END_DATE_ASC: '+end_date',
  END_DATE_DESC: '-end_date',
  ID: 'id',
  ID_ASC: '+id',
  ID_DESC: '-id',
  STATUS: 'status',
  STATUS_ASC: '+status',
  STATUS_DESC: '-status',
} as const;
export type Sort = ValueOf<typeof Sort>;

/** Language codes of the service, such as "en-us" and "fr". */
export type Languages = string[];

export type ChallengeFilters = {
  status?: ChallengeStatus[];
  type?: ChallengeType;
  /** The member's plans, each as "[g]org:plan_id_" followed by its id. */
  tag?: string[];
  from_date?: string;
  to_date?: string;
  sort?: Sort;
  lang?: Languages;
};

export type WellnessCenterChallenge = {
  id: number;
  status: ChallengeStatus;
  type: ChallengeType;
  activity: ActivityName;
  metric: MetricName;
  tags: string[];
  content: { title: string; description: string; image: string };
  start_date: string;
  end_date: string;
  participant_goal: number;
  participants_count: number;
  /** The member's result. Like `team`, it exists only for challenges that the member has joined. */
  participant?: { rank: number; total_value: number; tracker_name: TrackerName; user: { id: number } };
  team?: { id: number; rank: number };
};

export type ChallengeParticipant = {
  rank: number;
  total_value: number;
  metric: MetricName;
  tracker_name: TrackerName;
  date_joined: string;
  last_sync_time?: string;
  /** `external_id` is the member's id as text. */
  user: { id: Id; external_id: string; display_name: string };
};

export type ChallengeTeam = {
  id: number;
  rank: number;
  metric: MetricName;
  participants_count: number;
  team_value: { avg: number };
  content: { title: string; image: string };
};
