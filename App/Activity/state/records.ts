import { flag, id, listOf, moment, number, oneOf, record, type Shape, type Shaped, text } from '@tessarin/shape';

/** The records of the active-minutes service. Its names are kept as they come. */

/** In the member's language through `I18n.serverString`. */
const bilingual = record({}, { en: text, fr: text });

export const weeklyActiveMinutes = record(
  {},
  {
    /** The member's target, in minutes. */
    weekly_goal: number,
    /** One that would suit the member better. */
    suggested_weekly_goal: number,
    daily_goal: number,
    /** Of the target; more than 100 when it is exceeded. */
    weekly_progress: record({}, { minutes: number, percentage: number }),
    /** One may be missing. */
    days: listOf(record({ date: text }, { minutes: number, percentage: number })),
    last_update: moment,
    confetti_already_shown: flag,
  },
);
export type WeeklyActiveMinutes = Shaped<typeof weeklyActiveMinutes>;

export const activeMinutesWeek = record(
  {},
  {
    start: text,
    end: text,
    dateRange: text,
    weekly_goal: number,
    weekly_progress: record({}, { minutes: number }),
    activities: listOf(record({ activity: text, minutes: number })),
  },
);
export type ActiveMinutesWeek = Shaped<typeof activeMinutesWeek>;

/** The service gets its ids back as it has sent them. */
const ownId: Shape<string | number> = (value) => (id(value) === undefined ? undefined : (value as string | number));

export const trackerConnection = record(
  { id: ownId, provider: text },
  { status: text, created_at: moment, last_synced_at: moment },
);
export type TrackerConnection = Shaped<typeof trackerConnection>;

export const activeMinutesChallenge = record(
  { id, status: oneOf('upcoming', 'ongoing', 'completed'), title: bilingual, starts_at: moment, ends_at: moment },
  {
    /** What the challenge counts. Not every name is known here. */
    activity: text,
    metric: text,
    description: bilingual,
    image: bilingual,
    brought_by: bilingual,
    /** Set once the member takes part. */
    joined_at: text,
    rank: number,
    score: number,
  },
);
export type ActiveMinutesChallenge = Shaped<typeof activeMinutesChallenge>;

export const leaderboardEntry = record(
  { user_id: id, rank: number },
  { user_display_name: text, metric_value: number, last_synced_at: moment },
);
export type LeaderboardEntry = Shaped<typeof leaderboardEntry>;
