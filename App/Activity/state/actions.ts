import type { ActiveMinutes } from '@tessarin/service-clients/activeMinutes';
import { actionFamily } from '../../Store/actionFamily';
import type {
  ActiveMinutesChallenge,
  ActiveMinutesWeek,
  LeaderboardEntry,
  TrackerConnection,
  WeeklyActiveMinutes,
} from './records';

type TargetChangeType =
  (typeof ActiveMinutes.Types.TargetChangeType)[keyof typeof ActiveMinutes.Types.TargetChangeType];

export const ActiveMinutesTypes = actionFamily({
  /** The feature flag has switched the member to the older trackers and challenges. */
  generationEnded: () => ({}),
  serviceLoginSuccess: (terraReferenceId?: string) => ({ terraReferenceId }),
  serviceLoginFailure: (error?: string, reason?: string) => ({ error, reason }),

  // The week
  getActiveMinutes: () => ({}),
  getActiveMinutesSuccess: (activeMinutes: WeeklyActiveMinutes) => ({ activeMinutes }),
  getActiveMinutesFailure: () => ({}),
  getHistory: (from: string, weeksBackCount: number) => ({ from, weeksBackCount }),
  /** The newest week comes first. */
  getHistorySuccess: (history: ActiveMinutesWeek[]) => ({ history }),
  getHistoryFailure: () => ({}),
  updateWeeklyTarget: (target: number, changeType?: TargetChangeType) => ({ target, changeType }),
  updateWeeklyTargetSuccess: () => ({}),
  updateWeeklyTargetFailure: () => ({}),
  resetUpdateWeeklyTarget: () => ({}),
  setConfettiShown: () => ({}),
  setConfettiShownSuccess: () => ({}),
  setConfettiShownFailure: () => ({}),

  // Trackers
  getConnectedTrackers: () => ({}),
  getConnectedTrackersSuccess: (trackers: TrackerConnection[], supportedActivities: string[]) => ({
    trackers,
    supportedActivities,
  }),
  getConnectedTrackersFailure: () => ({}),
  requestNewConnection: (provider: string) => ({ provider }),
  requestNewConnectionSuccess: (connectionCreated = false) => ({ connectionCreated }),
  requestNewConnectionFailure: (error: string) => ({ error }),
  resetRequestNewConnection: () => ({}),
  removeConnection: (provider: string, id: TrackerConnection['id']) => ({ provider, id }),
  removeConnectionSuccess: () => ({}),
  removeConnectionFailure: (error: string) => ({ error }),
  handleAppleHealthReconnection: () => ({}),

  // Challenges
  getChallenges: () => ({}),
  /** A list is undefined if it isn't known whether there are any challenges. */
  getChallengesSuccess: (joined?: ActiveMinutesChallenge[], newAndUpcoming?: ActiveMinutesChallenge[]) => ({
    joined,
    newAndUpcoming,
  }),
  getChallengesFailure: () => ({}),
  getMyCompletedChallenges: () => ({}),
  getMyCompletedChallengesSuccess: (completed: ActiveMinutesChallenge[]) => ({ completed }),
  getMyCompletedChallengesFailure: () => ({}),
  getSingleChallenge: (id: string) => ({ id }),
  getSingleChallengeSuccess: (challenge: ActiveMinutesChallenge) => ({ challenge }),
  getSingleChallengeFailure: () => ({}),
  joinChallenge: (id: string) => ({ id }),
  joinChallengeSuccess: () => ({}),
  joinChallengeFailure: () => ({}),
  resetJoinChallenge: () => ({}),
  leaveChallenge: (id: string) => ({ id }),
  leaveChallengeSuccess: () => ({}),
  leaveChallengeFailure: () => ({}),
  getChallengeLeaderboard: (challengeId: string) => ({ challengeId }),
  getChallengeLeaderboardSuccess: (data: LeaderboardEntry[]) => ({ data }),
  getChallengeLeaderboardFailure: () => ({}),
});
