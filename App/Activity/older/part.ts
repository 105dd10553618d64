import { device } from '../../Platform/device';
import { every, latest, lazily, once } from '../../Store/bindings';
import { call, type Routine, select } from '../../Store/effects';
import type { Feature } from '../../Store/feature';
import { forOlderGeneration } from '../handover';
import {
  selectSelectedChallenge,
  type WellnessCenterState,
  wellnessCenterReducer,
} from '../state/older/wellnessCenter';
import { WellnessCenterTypes as Types } from '../state/older/wellnessCenterActions';

declare module '../../Store/rootReducer' {
  interface LateSlices {
    wellnessCenter: WellnessCenterState;
  }
}

const code = () => import('./routines');
const older = forOlderGeneration(code);
const isIphone = device.platform === 'ios';

/** Loads the routine's code only if a challenge of this generation is open. */
function* readOpenChallenge(): Routine {
  if ((yield* select(selectSelectedChallenge)).challengeId) yield* call(lazily(code, 'readOpenChallenge'));
}

/** The older generation of activity and challenges, which `feature.ts` adds to the current one. */
export const olderGeneration = {
  slices: { wellnessCenter: wellnessCenterReducer },
  routines: [
    latest(Types.getMyChallenges, ...older('getMyChallenges')),
    latest(Types.getNewChallenges, ...older('getNewChallenges')),
    latest(Types.getCompletedChallenges, ...older('getCompletedChallenges')),
    latest(Types.getChallenge, ...older('getChallenge')),
    latest(Types.getLeaderboard, ...older('getLeaderboard')),
    latest(Types.getTeamParticipants, ...older('getTeamParticipants')),
    latest(
      [Types.joinIndividualChallenge, Types.joinTeamChallenge, Types.leaveSelectedChallenge],
      ...older('changeParticipation'),
    ),
    latest(Types.getTrackers, ...older('getTrackers')),
    // Each request has a callback, so a new one must not cancel those before it.
    every(Types.connectTracker, ...older('connectTracker')),
    // Active minutes are counted by another service, which reads the phone through Terra.
    ...(isIphone
      ? [latest(Types.connectTracker, ...forOlderGeneration(() => import('../routines'))('initTerraConnection'))]
      : []),
    every(Types.disconnectTracker, ...older('disconnectTracker')),
    every(Types.addMetricsTracker, ...older('addMetricsTracker')),
    latest(Types.setContent, ...older('fetchContent')),
    // Browsers have never had this cache.
    ...(device.platform === 'web' ? [] : [once(lazily(() => import('./healthCache'), 'cleanupUnusedCache'))]),
  ],
  session: [{ at: 'returned', run: readOpenChallenge, spread: true }],
} satisfies Feature;
