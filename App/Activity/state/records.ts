import { flag, id, listOf, moment, number, oneOf, record, type Shape, type Shaped, text } from '@tessarin/shape';

/** The records of the active-minutes service, with its own names. */

/** `I18n.serverString` chooses the member's language. */
const bilingual = record({}, { en: text, fr: text });

export const weeklyActiveMinutes = record(
  {},
  {
    /** The member's target, in minutes. */
    weekly_goal: number,
    /** A suggested target that fits the member's activity better. */
    suggested_weekly_goal: number,
    daily_goal: number,
    /** `percentage` is the share of the target, and can be more than 100. */
    weekly_progress: record({}, { minutes: number, percentage: number }),
    /** Some days may be missing. */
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

/** The service only recognises its ids in their original type, so numbers stay numbers. */
const ownId: Shape<string | number> = (value) => (id(value) === undefined ? undefined : (value as string | number));

export const trackerConnection = record(
  { id: ownId, provider: text },
  { status: text, created_at: moment, last_synced_at: moment },
);
export type TrackerConnection = Shaped<typeof trackerConnection>;

export const activeMinutesChallenge = record(
  { id, status: oneOf('upcoming', 'ongoing', 'completed'), title: bilingual, starts_at: moment, ends_at: moment },
  {
    /** The activity that counts, such as "steps". The service may have others that the app doesn't know. */
    activity: text,
    metric: text,
    description: bilingual,
    image: bilingual,
    brought_by: bilingual,
    /** Set if the member takes part. */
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
