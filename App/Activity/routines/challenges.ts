import { anything, knownListOf, listOf, read, record } from '@tessarin/shape';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { errors } from '../../Platform/errors';
import { makeConfirmed, readWhenPossible } from '../../Session/routines/changes';
import { call, put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { categorizeChallenges } from '../metrics';
import { ActiveMinutesTypes } from '../state/actions';
import { selectActiveMinutes } from '../state/activeMinutes';
import { type ActiveMinutesChallenge, activeMinutesChallenge, leaderboardEntry } from '../state/records';
import { createActiveMinutes } from './service';

const one = record({ data: activeMinutesChallenge });
const entries = record({ data: listOf(anything) });
const list = record({ data: knownListOf(activeMinutesChallenge) });
const board = record({ data: listOf(leaderboardEntry) });

function* fetchChallenges() {
  const answer = yield* call((yield* createActiveMinutes()).getChallenges);
  const { data } = read(list, answer);
  return { challenges: data, areAllKnown: data.length === read(entries, answer).data.length };
}

export function* getChallenges(): Routine {
  try {
    const { challenges, areAllKnown } = yield* fetchChallenges();
    const { joined, newAndUpcoming } = categorizeChallenges(challenges);
    // If an entry was unreadable, an empty list may be wrong, and the app must not say "You don't have any".
    const unlessUnsure = (found: ActiveMinutesChallenge[]) => (found.length > 0 || areAllKnown ? found : undefined);
    yield* put(ActiveMinutesTypes.getChallengesSuccess(unlessUnsure(joined), unlessUnsure(newAndUpcoming)));
  } catch (error) {
    yield* put(ActiveMinutesTypes.getChallengesFailure());
    errors.captureException(error);
  }
}

/** Completed challenges of the last twelve months, or all older ones if there are none. */
export function* getMyCompletedChallenges(): Routine {
  try {
    const { data } = read(list, yield* call((yield* createActiveMinutes()).getCompletedChallenges));
    const aYearAgo = dayjs(clock.now()).subtract(1, 'year');
    const recent = data.filter(({ ends_at }) => dayjs(ends_at).isAfter(aYearAgo));
    yield* put(ActiveMinutesTypes.getMyCompletedChallengesSuccess(recent.length > 0 ? recent : data));
  } catch (error) {
    yield* put(ActiveMinutesTypes.getMyCompletedChallengesFailure());
    errors.captureException(error);
  }
}

function* fetchChallenge(id: string) {
  return read(one, yield* call((yield* createActiveMinutes()).getChallenge, { challengeId: id })).data;
}

export function* getSingleChallenge({ id }: { id: string }): Routine {
  try {
    yield* put(ActiveMinutesTypes.getSingleChallengeSuccess(yield* fetchChallenge(id)));
  } catch (error) {
    yield* put(ActiveMinutesTypes.getSingleChallengeFailure());
    errors.captureException(error);
  }
}

export function* getChallengeLeaderboard({ challengeId }: { challengeId: string }): Routine {
  try {
    const { data } = read(board, yield* call((yield* createActiveMinutes()).getLeaderboard, { challengeId }));
    yield* put(ActiveMinutesTypes.getChallengeLeaderboardSuccess(data));
  } catch (error) {
    yield* put(ActiveMinutesTypes.getChallengeLeaderboardFailure());
    errors.captureException(error);
  }
}

const isShown = (state: RootState, id: string) => selectActiveMinutes(state).selectedChallenge.id === id;

/** Loads the lists, and the page with its leaderboard if it still shows this challenge. */
function* readAgain(id: string): Routine {
  const isOpen = yield* select(isShown, id);
  if (isOpen) yield* put(ActiveMinutesTypes.getSingleChallenge(id));
  yield* put(ActiveMinutesTypes.getChallenges());
  if (isOpen) yield* put(ActiveMinutesTypes.getChallengeLeaderboard(id));
}

const CHANGES = [ActiveMinutesTypes.joinChallenge, ActiveMinutesTypes.leaveChallenge];

function* readWhenServiceAnswers(id: string): Routine {
  // Fails until the service answers. The challenge itself may be gone.
  yield* fetchChallenges();
  yield* readAgain(id);
}

function* takePart(id: string, wanted: boolean): Routine {
  const { joinChallenge, leaveChallenge, getChallenge } = yield* createActiveMinutes();
  const challengeId = id;
  yield* makeConfirmed(
    async () => {
      await (wanted ? joinChallenge : leaveChallenge)({ challengeId });
      return true;
    },
    async () => Boolean(read(one, await getChallenge({ challengeId })).data.joined_at) === wanted,
  );
}

export function* joinChallenge({ id }: { id: string }): Routine {
  try {
    yield* takePart(id, true);
  } catch (error) {
    yield* put(ActiveMinutesTypes.joinChallengeFailure());
    errors.captureException(error);
    return yield* readWhenPossible(() => readWhenServiceAnswers(id), CHANGES);
  }
  yield* put(ActiveMinutesTypes.joinChallengeSuccess());
  yield* readAgain(id);
}

export function* leaveChallenge({ id }: { id: string }): Routine {
  try {
    yield* takePart(id, false);
  } catch (error) {
    yield* put(ActiveMinutesTypes.leaveChallengeFailure());
    errors.captureException(error);
    return yield* readWhenPossible(() => readWhenServiceAnswers(id), CHANGES);
  }
  yield* put(ActiveMinutesTypes.leaveChallengeSuccess());
  yield* readAgain(id);
}
