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
 * The records of the wellness centre, the older generation of activity and challenges. Its names are kept as they come. Its
 * dates have no time zone, and are meant in UTC.
 */

/** The service compares its ids by their kind as well. */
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
    /** What the challenge counts. Not every name is known here. */
    activity: text,
    metric: text,
    tags: listOf(text),
    content: record({}, { title: text, description: text, image: text }),
    /** Of each member, in thousandths of the unit unless it is steps. */
    participant_goal: number,
    participants_count: number,
    /** How the member does, and the member's team: only among the member's own challenges. */
    participant: record({}, { rank: number, total_value: number, tracker_name: text, user: record({ id: ownId }) }),
    team: record({ id: ownId }, { rank: number }),
  },
);
export type WellnessCenterChallenge = Shaped<typeof wellnessCenterChallenge>;

/** A member on a board. `external_id` is the id that the rest of the app knows, as text. */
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

/** A team on a board. Its value is the average of its members. */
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

/** Whose row, or whose team, is the member's own. */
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
  /** What it can measure. */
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
  /** The member's own. */
  user: UserTracker[];
  /** Those that this device can connect. */
  supported: TrackerCatalogueEntry[];
  comingSoon: TrackerCatalogueEntry[];
};

/** What stands on no shelf is not shown. */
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
