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

/** Loads the code only for members who have such a challenge open. */
function* readOpenChallenge(): Routine {
  if ((yield* select(selectSelectedChallenge)).challengeId) yield* call(lazily(code, 'readOpenChallenge'));
}

/** What the older generation of activity and challenges adds to the door of this room. */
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
    // Somebody waits for each of them.
    every(Types.connectTracker, ...older('connectTracker')),
    // Active minutes come to their own service, which reads the phone through Terra.
    ...(isIphone
      ? [latest(Types.connectTracker, ...forOlderGeneration(() => import('../routines'))('initTerraConnection'))]
      : []),
    every(Types.disconnectTracker, ...older('disconnectTracker')),
    every(Types.addMetricsTracker, ...older('addMetricsTracker')),
    latest(Types.setContent, ...older('fetchContent')),
    // In a browser there has never been anything to clean up.
    ...(device.platform === 'web' ? [] : [once(lazily(() => import('./healthCache'), 'cleanupUnusedCache'))]),
  ],
  session: [{ at: 'returned', run: readOpenChallenge, spread: true }],
} satisfies Feature;
