import { boardName } from './boardName';
import { colleagueName } from './content/challenges';
import type { PictureName } from './content/drawings';
import type { Text } from './content/text';
import { addDays, today } from './days';
import type { World } from './world';

/** The older version of challenges and trackers, which some employers still use. */

export type TeamChallenge = {
  id: number;
  type: 'individual' | 'team';
  activity: 'cycling' | 'running' | 'swimming' | 'walking' | 'steps';
  metric: 'duration' | 'distance' | 'calories' | 'steps';
  title: Text;
  description: Text;
  picture: PictureName;
  startsIn: number;
  endsIn: number;
  goal: number;
  best: number;
  /** The number of other participants, in each team if there are teams. */
  crowd: number;
  teams: { id: number; title: Text; picture: PictureName }[];
};

export const teamChallenges: TeamChallenge[] = [
  {
    id: 12,
    type: 'individual',
    activity: 'walking',
    metric: 'distance',
    title: { en: 'Walk to the sea', fr: 'Marcher jusqu’à la mer' },
    description: {
      en: 'Wherever you live, the sea is not that far. Four hundred of us are on the way.',
      fr: 'Où que vous viviez, la mer n’est pas si loin. Nous sommes quatre cents en route.',
    },
    picture: 'sea',
    startsIn: -12,
    endsIn: 16,
    goal: 100_000,
    best: 152_000,
    crowd: 400,
    teams: [],
  },
  {
    id: 14,
    type: 'team',
    activity: 'steps',
    metric: 'steps',
    title: { en: 'Three floors, one staircase', fr: 'Trois étages, un escalier' },
    description: {
      en: 'Choose your floor. The team with the most steps for each person chooses the Friday cake.',
      fr: 'Choisissez votre étage. L’équipe qui fait le plus de pas par personne choisit le gâteau du vendredi.',
    },
    picture: 'together',
    startsIn: -5,
    endsIn: 9,
    goal: 70_000,
    best: 88_000,
    crowd: 40,
    teams: [
      { id: 1, title: { en: 'Ground floor', fr: 'Rez-de-chaussée' }, picture: 'cup' },
      { id: 2, title: { en: 'Second floor', fr: 'Deuxième étage' }, picture: 'desk' },
      { id: 3, title: { en: 'Rooftop', fr: 'Toit-terrasse' }, picture: 'morning' },
    ],
  },
  {
    id: 15,
    type: 'individual',
    activity: 'cycling',
    metric: 'duration',
    title: { en: 'By bike to work', fr: 'Au travail à vélo' },
    description: { en: 'One way counts too.', fr: 'L’aller seul compte aussi.' },
    picture: 'bike',
    startsIn: 6,
    endsIn: 20,
    goal: 600_000,
    best: 0,
    crowd: 22,
    teams: [],
  },
  {
    id: 9,
    type: 'individual',
    activity: 'running',
    metric: 'calories',
    title: { en: 'The pancake run', fr: 'La course des crêpes' },
    description: { en: 'Run first, then eat.', fr: 'On court d’abord, on mange après.' },
    picture: 'run',
    startsIn: -50,
    endsIn: -30,
    goal: 5_000_000,
    best: 8_200_000,
    crowd: 31,
    teams: [],
  },
];

const TRACKED = ['steps', 'walking', 'running'];
/** What each tracker can measure. */
export const trackerCatalogue: Record<string, string[]> = {
  fitbit: [...TRACKED, 'cycling', 'swimming'],
  samsung_health: TRACKED,
  google_fit: [...TRACKED, 'cycling'],
  apple_healthkit: [...TRACKED, 'cycling', 'swimming'],
  garmin: [...TRACKED, 'cycling', 'swimming'],
  strava: ['running', 'cycling', 'walking'],
  withings: TRACKED,
  phone_tracker: ['steps'],
};

export type OlderTracker = {
  status: 'new' | 'connected' | 'broken';
  connectionId: string;
  deviceId?: string;
  connectedAt?: string;
  syncedAt?: string;
};

type Participation = { teamId?: number; at: string; total: number };

type MemberWellness = { joined: Map<number, Participation>; trackers: Map<string, OlderTracker> };

export type WellnessWorld = { members: Map<string, MemberWellness>; firstDay: string };

const HOUR = 3_600_000;

/** A moment without a time zone, as the older version uses it. */
const clockTime = (day: string, time: string) => `${day}T${time}`;
const clockTimeBefore = (milliseconds: number) => new Date(Date.now() - milliseconds).toISOString().slice(0, 19);
export const clockTimeNow = () => clockTimeBefore(0);

export function createWellness(): WellnessWorld {
  const firstDay = today();
  const maya: MemberWellness = {
    joined: new Map([
      [12, { at: clockTime(addDays(firstDay, -10), '10:00:00'), total: 115_140 }],
      [9, { at: clockTime(addDays(firstDay, -49), '08:30:00'), total: 3_100_000 }],
    ]),
    trackers: new Map([
      [
        'fitbit',
        {
          status: 'connected',
          connectionId: 'fitbit-of-maya',
          connectedAt: clockTime(addDays(firstDay, -84), '18:00:00'),
          syncedAt: clockTimeBefore(2 * HOUR),
        },
      ],
    ]),
  };
  return { members: new Map([['7001', maya]]), firstDay };
}

export function wellnessOf({ members }: WellnessWorld, memberId: string): MemberWellness {
  const known = members.get(memberId) ?? { joined: new Map(), trackers: new Map() };
  members.set(memberId, known);
  return known;
}

export function datesOf({ firstDay }: WellnessWorld, { startsIn, endsIn }: TeamChallenge) {
  const [start, end] = [addDays(firstDay, startsIn), addDays(firstDay, endsIn)];
  const status = today() < start ? 'upcoming' : today() > end ? 'complete' : 'ongoing';
  return { status, start_date: clockTime(start, '00:00:00'), end_date: clockTime(end, '23:59:59') } as const;
}

export type Participant = {
  id: number;
  memberId: string;
  name: string;
  total: number;
  at: string;
  /** Missing until the tracker has sent data. */
  syncedAt?: string;
  rank: number;
  teamId?: number;
};

/** All participants of a challenge or of one of its teams, the best first. */
export function participantsOf(world: World, challenge: TeamChallenge, teamId?: number): Participant[] {
  const { members, firstDay } = world.wellness;
  const began = clockTime(addDays(firstDay, challenge.startsIn), '09:00:00');
  const teamIds = challenge.teams.length ? challenge.teams.map(({ id }) => id) : [undefined];
  const colleagues = teamIds.flatMap((team, position) =>
    Array.from({ length: challenge.crowd }, (_, index) => {
      const number = position * challenge.crowd + index;
      const total = Math.round(challenge.best * (1 - (index + position * 3) / (challenge.crowd + 12)));
      return {
        id: 20_000 + number,
        memberId: `colleague-${number + 1}`,
        name: colleagueName(number),
        total,
        at: began,
        syncedAt: clockTimeBefore((number % 30) * HOUR),
        teamId: team,
      };
    }),
  );
  const own = [...members].flatMap(([memberId, { joined, trackers }]) => {
    const part = joined.get(challenge.id);
    const syncedAt = [...trackers.values()].find((tracker) => tracker.syncedAt)?.syncedAt;
    return part ? [{ id: Number(memberId), memberId, name: boardName(world, memberId), syncedAt, ...part }] : [];
  });
  return [...colleagues, ...own]
    .filter((one) => teamId === undefined || one.teamId === teamId)
    .sort((one, other) => other.total - one.total)
    .map((one, index) => ({ ...one, rank: index + 1 }));
}
