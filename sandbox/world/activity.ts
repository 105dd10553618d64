import { boardName } from './boardName';
import { type Challenge, colleagueName, challenges as known } from './content/challenges';
import { addDays, dayOf, daysBetween, mondayOf, today, weekdayOf } from './days';
import type { World } from './world';

export const TRACKERS = ['FITBIT', 'SAMSUNG', 'GOOGLE', 'APPLE', 'GARMIN', 'STRAVA', 'WITHINGS'];

export type Tracker = {
  id: number;
  provider: string;
  status: 'connected' | 'disconnected' | 'broken';
  createdAt: number;
  syncedAt?: number;
};

type Exercise = { activity: string; minutes: number };

export type MemberActivity = {
  /** Weekly targets in minutes. Each applies from a Monday on. */
  targets: { since: string; minutes: number }[];
  /** A suggested new target. */
  suggestedTarget: number | null;
  /** The Monday of the last week in which the app congratulated the member. */
  celebratedWeek: string | null;
  trackers: Tracker[];
  exercise: Map<string, Exercise[]>;
  /** By challenge id. */
  joined: Map<string, { at: string; score: number }>;
};

/** A request for access that the member is answering on the maker's page, with the two return addresses. */
type TrackerRequest = { memberId: string; provider: string; allowed: string; refused: string };

export type ActivityWorld = {
  /** Tests can change when a challenge starts and ends. */
  challenges: (Challenge & { startsAt?: number; endsAt?: number })[];
  members: Map<string, MemberActivity>;
  requests: Map<string, TrackerRequest>;
  /** The member's id for each token with which a phone can send its measurements. */
  terraTokens: Map<string, string>;
  /** The dates of the challenges are relative to this day. */
  firstDay: string;
};

const FIRST_SYNC_MS = 20_000;

/** A typical week with a tracker, from Monday to Sunday. */
const usualWeek: Exercise[][] = [
  [{ activity: 'steps', minutes: 32 }],
  [
    { activity: 'yoga', minutes: 20 },
    { activity: 'steps', minutes: 12 },
  ],
  [{ activity: 'steps', minutes: 45 }],
  [],
  [{ activity: 'steps', minutes: 28 }],
  [{ activity: 'cycling', minutes: 55 }],
  [{ activity: 'swimming', minutes: 25 }],
];

const beginner = (): MemberActivity => ({
  targets: [{ since: '2000-01-03', minutes: 150 }],
  suggestedTarget: null,
  celebratedWeek: null,
  trackers: [],
  exercise: new Map(),
  joined: new Map(),
});

/** Maya has used the app for three months. */
const maya = (firstDay: string): MemberActivity => ({
  ...beginner(),
  suggestedTarget: 180,
  trackers: [{ id: 1, provider: 'FITBIT', status: 'connected', createdAt: Date.parse(addDays(firstDay, -84)) }],
  joined: new Map([
    ['spring-steps', { at: `${addDays(firstDay, -17)}T12:10:00Z`, score: 121_480 }],
    ['winter-light', { at: `${addDays(firstDay, -149)}T08:00:00Z`, score: 61_200 }],
    ['first-thousand', { at: `${addDays(firstDay, -520)}T17:30:00Z`, score: 70_050 }],
  ]),
});

export function createActivity(): ActivityWorld {
  const firstDay = today();
  return {
    challenges: structuredClone(known),
    members: new Map([['7001', maya(firstDay)]]),
    requests: new Map(),
    terraTokens: new Map(),
    firstDay,
  };
}

export function activityOf({ members }: ActivityWorld, memberId: string): MemberActivity {
  const activity = members.get(memberId) ?? beginner();
  members.set(memberId, activity);
  syncTrackers(activity);
  return activity;
}

/** Adds the exercise that connected trackers have measured, starting with the week in which they were connected. */
function syncTrackers({ trackers, exercise }: MemberActivity): void {
  const now = Date.now();
  for (const tracker of trackers) {
    if (tracker.status !== 'connected' || now - tracker.createdAt < FIRST_SYNC_MS) continue;
    tracker.syncedAt = now;
    for (const day of daysBetween(mondayOf(dayOf(tracker.createdAt)), today())) {
      if (!exercise.has(day)) exercise.set(day, usualWeek[weekdayOf(day)] ?? []);
    }
  }
}

/** Connects a tracker. Replaces an earlier connection with the same maker. */
export function connectTracker(activity: MemberActivity, provider: string): void {
  const id = 1 + Math.max(0, ...activity.trackers.map((tracker) => tracker.id));
  const others = activity.trackers.filter((tracker) => tracker.provider !== provider);
  activity.trackers = [...others, { id, provider, status: 'connected', createdAt: Date.now() }];
}

const sum = (list: Exercise[]) => list.reduce((total, { minutes }) => total + minutes, 0);

export function weekOf(activity: MemberActivity, monday: string) {
  const days = daysBetween(monday, addDays(monday, 6)).filter((day) => activity.exercise.has(day));
  const exercise = days.flatMap((day) => activity.exercise.get(day) ?? []);
  return {
    target: activity.targets.findLast(({ since }) => since <= monday)?.minutes ?? 150,
    minutes: sum(exercise),
    days: days.map((day) => ({ day, minutes: sum(activity.exercise.get(day) ?? []) })),
    activities: [...new Set(exercise.map((one) => one.activity))].map((activity) => ({
      activity,
      minutes: sum(exercise.filter((one) => one.activity === activity)),
    })),
  };
}

export function setTarget(activity: MemberActivity, minutes: number): void {
  const since = mondayOf(today());
  activity.targets = [...activity.targets.filter((target) => target.since !== since), { since, minutes }];
}

/** The start and end of a challenge for a member whose clock is this many minutes behind UTC. */
export function challengeTimes(
  { firstDay }: ActivityWorld,
  { startsIn, endsIn, startsAt, endsAt }: ActivityWorld['challenges'][number],
  offsetMinutes: number,
) {
  const midnight = (days: number) => Date.parse(addDays(firstDay, days)) + offsetMinutes * 60_000;
  const starts = startsAt ?? midnight(startsIn);
  const ends = endsAt ?? midnight(endsIn + 1) - 1000;
  const now = Date.now();
  const status = now < starts ? 'upcoming' : now > ends ? 'completed' : 'ongoing';
  return { starts: new Date(starts).toISOString(), ends: new Date(ends).toISOString(), status } as const;
}

type BoardRow = { userId: string; name: string; score: number; rank: number };

/** All participants, the best first. Equal scores have the same rank. */
export function boardOf(world: World, challenge: Challenge): BoardRow[] {
  const colleagues = Array.from({ length: challenge.crowd }, (_, index) => ({
    userId: `colleague-${index + 1}`,
    name: colleagueName(index),
    // Every seventh participant has the same score as the one before.
    score: Math.round(challenge.best * (1 - (index % 7 === 6 ? index - 1 : index) / (challenge.crowd + 4))),
  }));
  const members = [...world.activity.members].flatMap(([userId, { joined }]) => {
    const participation = joined.get(challenge.id);
    return participation ? [{ userId, name: boardName(world, userId), score: participation.score }] : [];
  });
  const rows = [...colleagues, ...members].sort((one, other) => other.score - one.score);
  let rank = 1;
  return rows.map((row, index) => {
    if (row.score !== rows[index - 1]?.score) rank = index + 1;
    return { ...row, rank };
  });
}
