import type { ChallengeFilters } from '@tessarin/service-clients/wellnessChallenges.types';
import { knownListOf, listOf, read } from '@tessarin/shape';
import { toast } from '../../../Components/windows/toasts';
import { STORE_DATE } from '../../../Core/dates';
import { dayjs } from '../../../I18n/dates';
import { I18n } from '../../../I18n/I18n';
import { clock } from '../../../Platform/clock';
import { errors } from '../../../Platform/errors';
import { makeConfirmed, readWhenPossible } from '../../../Session/routines/changes';
import { selectPatientProfile } from '../../../Session/state/patient';
import { call, put, type Routine, select } from '../../../Store/effects';
import {
  challengeTeam,
  trackerCatalogueEntry,
  userTracker,
  type WellnessCenterChallenge,
  wellnessCenterChallenge,
} from '../../state/older/records';
import { activeLeaderboardItem, numberOf, selectSelectedChallenge } from '../../state/older/wellnessCenter';
import { type ChallengeId, WellnessCenterTypes as Types } from '../../state/older/wellnessCenterActions';
import { fetchBoard } from './board';
import { type Clients, createWellnessCenter, language, selectPlanTags } from './service';

type Action<Name extends keyof typeof Types> = ReturnType<(typeof Types)[Name]>;

const challengeList = knownListOf(wellnessCenterChallenge);

// Lists

const NOT_OVER: ChallengeFilters = { status: ['upcoming', 'ongoing'], sort: '+end_date' };

/** Finds the challenges of the member's plans, in their language. */
function* findChallenges(find: (clients: Clients, own: ChallengeFilters) => Promise<unknown>) {
  const clients = yield* createWellnessCenter();
  const tag = yield* selectPlanTags();
  return read(challengeList, yield* call(find, clients, { lang: language(), tag }));
}

export function* getMyChallenges(): Routine {
  try {
    const challenges = yield* findChallenges(({ Users }, own) => Users.getChallenges({ ...own, ...NOT_OVER }));
    yield* put(Types.getMyChallengesSuccess(challenges));
  } catch {
    yield* put(Types.getMyChallengesFailure());
  }
}

export function* getNewChallenges(): Routine {
  try {
    const challenges = yield* findChallenges(({ Challenges }, own) =>
      Challenges.getChallenges({ ...own, ...NOT_OVER, participant: false }),
    );
    yield* put(Types.getNewChallengesSuccess(challenges));
  } catch {
    yield* put(Types.getNewChallengesFailure());
  }
}

export function* getCompletedChallenges(): Routine {
  try {
    const from_date = dayjs(clock.now()).subtract(2, 'months').format(STORE_DATE);
    const challenges = yield* findChallenges(({ Users }, own) =>
      Users.getChallenges({ ...own, status: ['complete'], sort: '-end_date', from_date }),
    );
    yield* put(Types.getCompletedChallengesSuccess(challenges));
  } catch {
    yield* put(Types.getCompletedChallengesFailure());
  }
}

// The challenge that is open

/** Increases when the member joins or leaves a challenge. Data requested before that may be outdated. */
let changes = 0;

/**
 * Loads data for the open challenge. The result is dropped if another challenge has been opened, and loaded again if
 * the member has joined or left in the meantime.
 */
function* readForOpen<Found>(challengeId: ChallengeId, find: () => Promise<Found>): Routine<Found | undefined> {
  while (true) {
    const before = changes;
    const found = yield* call(find);
    if (!(yield* isOpen(challengeId))) return undefined;
    if (changes === before) return found as Found;
  }
}

function* isOpen(challengeId: ChallengeId): Routine<boolean> {
  return Object.is((yield* select(selectSelectedChallenge)).challengeId, numberOf(challengeId));
}

function needNumber(challengeId: ChallengeId): number {
  const id = numberOf(challengeId);
  if (!id) throw new TypeError('missing required parameters');
  return id;
}

async function findOwn({ Users }: Clients, id: string | number): Promise<WellnessCenterChallenge | undefined> {
  return read(challengeList, await Users.getChallenges({ lang: language() })).find((one) => one.id === id);
}

async function findChallenge(clients: Clients, id: number) {
  const answer = await clients.Challenges.getChallenge({ challengeId: id, lang: language() });
  const challenge = read(wellnessCenterChallenge, answer);
  const own = await findOwn(clients, id);

  const trackers = read(listOf(userTracker), await clients.Users.getUsersTrackers());
  const connected = trackers.filter(({ status }) => status === 'connected');
  const isUsedOneBroken =
    own !== undefined &&
    trackers.some((one) => one.tracker_name === own.participant?.tracker_name && one.status === 'broken');
  const userHasTracker = connected.length > 0 && !isUsedOneBroken;

  let userHasNoCompatibleTrackers = false;
  if (userHasTracker) {
    const catalogue = read(listOf(trackerCatalogueEntry), await clients.Trackers.getTrackers());
    userHasNoCompatibleTrackers = !connected.some(({ tracker_name }) =>
      catalogue
        .find((one) => one.tracker_name === tracker_name)
        ?.activities?.some((activity) => activity === challenge.activity),
    );
  }
  return {
    challenge,
    inChallenge: own !== undefined,
    userHasTracker,
    userHasNoCompatibleTrackers,
    userChallengeGoal: userHasTracker ? (own?.participant?.total_value ?? 0) : 0,
  };
}

export function* getChallenge({ challengeId }: Pick<Action<'getChallenge'>, 'challengeId'>): Routine {
  try {
    const id = needNumber(challengeId);
    const clients = yield* createWellnessCenter();
    const found = yield* readForOpen(id, () => findChallenge(clients, id));
    if (!found) return;
    const { challenge, inChallenge, userHasTracker, userHasNoCompatibleTrackers, userChallengeGoal } = found;
    yield* put(
      Types.getChallengeSuccess(challenge, inChallenge, userHasTracker, userHasNoCompatibleTrackers, userChallengeGoal),
    );
  } catch {
    if (yield* isOpen(challengeId)) yield* put(Types.getChallengeFailure());
  }
}

export function* getLeaderboard({ challengeId }: Pick<Action<'getLeaderboard'>, 'challengeId'>): Routine {
  try {
    const id = needNumber(challengeId);
    const clients = yield* createWellnessCenter();
    const { challenge } = yield* select(selectSelectedChallenge);
    const { id: memberId } = yield* select(selectPatientProfile);

    const found = yield* readForOpen(id, async () => {
      const own = await findOwn(clients, id);
      const rows =
        challenge.type === 'individual'
          ? await fetchBoard((page) => clients.Challenges.getParticipants({ challengeId: id, ...page }), {
              isInChallenge: own !== undefined,
              memberId: textOf(memberId),
              rank: own?.participant?.rank,
            })
          : {
              participants: read(
                listOf(challengeTeam),
                await clients.Challenges.getTeams({ challengeId: id, lang: language() }),
              ),
              additionalParticipants: [],
            };
      return { ...rows, own: activeLeaderboardItem(own?.participant?.user?.id, own?.team?.id) };
    });
    if (found) yield* put(Types.getLeaderboardSuccess(found.participants, found.additionalParticipants, found.own));
  } catch (error) {
    errors.captureException(error);
    if (yield* isOpen(challengeId)) yield* put(Types.getLeaderboardFailure());
  }
}

/** Loads the open challenge again, because the member may have joined or left on another device. */
export function* readOpenChallenge(): Routine {
  const { challengeId } = yield* select(selectSelectedChallenge);
  if (!challengeId) return;
  // The type of leaderboard depends on the challenge, so that is loaded first.
  yield* getChallenge({ challengeId });
  yield* getLeaderboard({ challengeId });
}

const textOf = (id: unknown) => (id === undefined || id === null ? undefined : String(id));

/** This may be another team than the member's. The member is still searched for in it. */
export function* getTeamParticipants({ challengeId, teamId }: Action<'getTeamParticipants'>): Routine {
  try {
    if (!challengeId || !teamId) throw new TypeError('missing required parameters');
    const clients = yield* createWellnessCenter();
    const { id: memberId } = yield* select(selectPatientProfile);
    const own = yield* call(findOwn, clients, challengeId);
    const rows = yield* call(
      fetchBoard,
      (page) => clients.Challenges.getTeamParticipants({ challengeId, teamId, ...page }),
      { isInChallenge: true, memberId: textOf(memberId), rank: own?.participant?.rank },
    );
    yield* put(Types.getTeamParticipantsSuccess(rows.participants, rows.additionalParticipants));
  } catch (error) {
    errors.captureException(error);
    yield* put(Types.getTeamParticipantsFailure());
  }
}

// Joining and leaving

/** Loads the lists again, and the page if it still shows this challenge. */
function* readAgain(id: number): Routine {
  changes += 1;
  yield* put(Types.getMyChallenges());
  yield* put(Types.getNewChallenges());
  if (!(yield* isOpen(id))) return;
  yield* readOpenChallenge();
}

const CHANGES = [Types.joinIndividualChallenge, Types.joinTeamChallenge, Types.leaveSelectedChallenge];

type Change = {
  send: (clients: Clients) => Promise<unknown>;
  /**
   * Whether the change has been made, according to the member's own entry, which is missing if they don't take part.
   */
  isMade: (own?: WellnessCenterChallenge) => boolean;
};

function* takePart(id: number, { send, isMade }: Change): Routine {
  const clients = yield* createWellnessCenter();
  try {
    yield* makeConfirmed(
      async () => {
        await send(clients);
        return true;
      },
      async () => isMade(await findOwn(clients, id)),
    );
  } catch (error) {
    yield* readWhenPossible(function* () {
      yield* call(findOwn, clients, id);
      yield* readAgain(id);
    }, CHANGES);
    throw error;
  }
  yield* readAgain(id);
}

function* joinIndividualChallenge({ challengeId }: Action<'joinIndividualChallenge'>): Routine {
  try {
    const id = needNumber(challengeId);
    yield* takePart(id, {
      send: ({ Challenges }) => Challenges.addParticipant({ challengeId: id }),
      isMade: (own) => own !== undefined,
    });
    if (yield* isOpen(id)) yield* put(Types.joinIndividualChallengeSuccess(true));
  } catch {
    if (yield* isOpen(challengeId)) yield* put(Types.joinIndividualChallengeFailure());
  }
}

function* joinTeamChallenge({ challengeId, teamId }: Action<'joinTeamChallenge'>): Routine {
  // Hides the message of an earlier failure.
  toast.hide();
  try {
    const id = needNumber(challengeId);
    yield* takePart(id, {
      send: ({ Challenges }) => Challenges.addParticipantToTeam({ challengeId: id, teamId }),
      isMade: (own) => own?.team?.id === teamId,
    });
    if (yield* isOpen(id)) yield* put(Types.joinTeamChallengeSuccess(true));
  } catch {
    if (!(yield* isOpen(challengeId))) return;
    toast.show({ text1: I18n.t('WellnessCenter.challenges.retryJoin') });
    yield* put(Types.joinTeamChallengeFailure());
  }
}

function* leaveSelectedChallenge(): Routine {
  const { id, status } = (yield* select(selectSelectedChallenge)).challenge;
  try {
    if (!id) throw new TypeError('challenge must be defined');
    if (status !== 'ongoing' && status !== 'upcoming') throw new TypeError('challenge must be ongoing or upcoming');
    yield* takePart(id, {
      send: ({ Challenges }) => Challenges.removeUser({ challengeId: id }),
      isMade: (own) => own === undefined,
    });
    if (yield* isOpen(id)) yield* put(Types.leaveSelectedChallengeSuccess());
  } catch (error) {
    errors.captureException(error);
    toast.show({ text1: I18n.t('WellnessCenter.challenges.leaveError') });
    if (!id || (yield* isOpen(id))) yield* put(Types.leaveSelectedChallengeFailure());
  }
}

/** Only the latest change counts: a member who leaves while still joining wants to be out. */
export function* changeParticipation(
  action: Action<'joinIndividualChallenge'> | Action<'joinTeamChallenge'> | Action<'leaveSelectedChallenge'>,
): Routine {
  if ('teamId' in action) yield* joinTeamChallenge(action);
  else if ('challengeId' in action) yield* joinIndividualChallenge(action);
  else yield* leaveSelectedChallenge();
}
