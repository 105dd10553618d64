import type { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import {
  listOf,
  moment,
  number,
  oneOf,
  record,
  type Shape,
  type Shaped,
  tableOf,
  text,
  textOrNumber,
} from '@tessarin/shape';

/**
 * The records of the wellness centre, which is the older generation of activity and challenges, with its own names. Its
 * dates have no time zone, and are in UTC.
 */

/** The service distinguishes texts and numbers in its ids, so the type is kept. */
const ownId: Shape<string | number> = (value) => text(value) || number(value);

export const wellnessCenterChallenge = record(
  {
    id: number,
    status: oneOf('upcoming', 'ongoing', 'complete'),
    type: oneOf('individual', 'team'),
    start_date: moment,
    end_date: moment,
  },
  {
    /** The activity that counts, such as "steps". The service may have others that the app doesn't know. */
    activity: text,
    metric: text,
    tags: listOf(text),
    content: record({}, { title: text, description: text, image: text }),
    /** The goal for each member, in thousandths of the unit, except for steps. */
    participant_goal: number,
    participants_count: number,
    /** The member's result and team. Only the list of the member's own challenges has them. */
    participant: record({}, { rank: number, total_value: number, tracker_name: text, user: record({ id: ownId }) }),
    team: record({ id: ownId }, { rank: number }),
  },
);
export type WellnessCenterChallenge = Shaped<typeof wellnessCenterChallenge>;

/** A member on a leaderboard. `external_id` is their id in the rest of the app, as text. */
export const challengeParticipant = record(
  { user: record({ id: ownId }, { external_id: text, display_name: text }) },
  {
    rank: number,
    total_value: number,
    metric: text,
    /** Missing until the member's tracker has synced for the first time. */
    last_sync_time: moment,
    date_joined: moment,
    tracker_name: text,
  },
);
export type ChallengeParticipant = Shaped<typeof challengeParticipant>;

/** A team on a leaderboard. Its value is the average of its members. */
export const challengeTeam = record(
  { id: ownId },
  {
    rank: number,
    metric: text,
    participants_count: number,
    team_value: record({}, { avg: number }),
    content: record({}, { title: text, image: text }),
  },
);
export type ChallengeTeam = Shaped<typeof challengeTeam>;

export type LeaderboardRow = ChallengeParticipant | ChallengeTeam;

/** The ids of the member's own row and team. */
export type ActiveLeaderboardItem = { user: string | number | null; team: string | number | null };

const trackerName: Shape<TrackerName> = oneOf(
  'fitbit',
  'samsung_health',
  'google_fit',
  'apple_healthkit',
  'garmin',
  'strava',
  'withings',
  'phone_tracker',
);

const tracker = {
  /** The activities that it can measure. */
  activities: listOf(text),
  /** Pictures by size, such as "200x200". */
  content: record({}, { badge: tableOf(text) }),
};

export const trackerCatalogueEntry = record({ tracker_name: trackerName }, tracker);
export type TrackerCatalogueEntry = Shaped<typeof trackerCatalogueEntry>;

export const userTracker = record(
  { tracker_name: trackerName, status: oneOf('new', 'connected', 'broken', 'disconnected') },
  { ...tracker, last_connected: moment, last_sync_time: moment },
);
export type UserTracker = Shaped<typeof userTracker>;

export type TrackerLists = {
  /** Trackers that the member has connected. */
  user: UserTracker[];
  /** Trackers that can be connected on this device. */
  supported: TrackerCatalogueEntry[];
  comingSoon: TrackerCatalogueEntry[];
};

/** Items without a subcategory are not shown. */
const shelfName: Shape<string> = (value) => text(value) || undefined;

/** An article, a video or an audio. */
export const libraryItem = record(
  { id: textOrNumber, subcategory: shelfName },
  {
    title: text,
    locale: text,
    length: number,
    difficulty: text,
    thumbnail: record({}, { url: text }),
    created_at: moment,
  },
);
export type LibraryItem = Shaped<typeof libraryItem>;

export type LibraryShelf = { subcategory: string; data: LibraryItem[] };
