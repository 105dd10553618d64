import { device } from '../../Platform/device';
import { forMember } from '../../Session/memberWork';
import { latest } from '../../Store/bindings';
import type { Feature } from '../../Store/feature';
import { type WellnessCenterState, wellnessCenterReducer } from '../state/wellnessCenter';
import { WellnessCenterTypes as Types } from '../state/wellnessCenterActions';

declare module '../../Store/rootReducer' {
  interface LateSlices {
    wellnessCenter: WellnessCenterState;
  }
}

const member = forMember(() => import('./routines'));
const isIphone = device.platform === 'ios';

/** What the older generation of activity and challenges adds to the door of this room. */
export const olderGeneration = {
  slices: { wellnessCenter: wellnessCenterReducer },
  routines: [
    latest(Types.getMyChallenges, ...member('getMyChallenges')),
    latest(Types.getNewChallenges, ...member('getNewChallenges')),
    latest(Types.getCompletedChallenges, ...member('getCompletedChallenges')),
    latest(Types.getChallenge, ...member('getChallenge')),
    latest(Types.getLeaderboard, ...member('getLeaderboard')),
    latest(Types.getTeamParticipants, ...member('getTeamParticipants')),
    latest(
      [Types.joinIndividualChallenge, Types.joinTeamChallenge, Types.leaveSelectedChallenge],
      ...member('changeParticipation'),
    ),
    latest(Types.getTrackers, ...member('getTrackers_legacy')),
    latest(Types.connectTracker, ...member('connectTracker')),
    // Active minutes come to their own service, which reads the phone through Terra.
    ...(isIphone
      ? [latest(Types.connectTracker, ...forMember(() => import('../routines'))('initTerraConnection'))]
      : []),
    latest(Types.disconnectTracker, ...member('disconnectTracker')),
  ],
} satisfies Feature;
