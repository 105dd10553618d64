import type { TrackerActivity, TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { actionFamily } from '../../../Store/actionFamily';
import type {
  ActiveLeaderboardItem,
  ChallengeParticipant,
  LeaderboardRow,
  LibraryShelf,
  TrackerLists,
  UserTracker,
  WellnessCenterChallenge,
} from './records';

export type ChallengeId = string | number | undefined;
type TeamId = string | number;

export type ConnectCallback = (connectionId: string | null, error?: unknown) => void;
export type DoneCallback = (error?: unknown) => void;

/** Dates with a time, in ISO format. */
export type SyncRange = { startDate: string; endDate: string };

/** The older generation of activity and challenges. */
export const WellnessCenterTypes = actionFamily({
  /** The feature flag has switched the member to the current trackers and challenges. */
  olderGenerationEnded: () => ({}),

  // Lists of challenges
  getMyChallenges: () => ({}),
  getMyChallengesSuccess: (data: WellnessCenterChallenge[]) => ({ data }),
  getMyChallengesFailure: () => ({}),
  getNewChallenges: () => ({}),
  getNewChallengesSuccess: (data: WellnessCenterChallenge[]) => ({ data }),
  getNewChallengesFailure: () => ({}),
  getCompletedChallenges: () => ({}),
  getCompletedChallengesSuccess: (data: WellnessCenterChallenge[]) => ({ data }),
  getCompletedChallengesFailure: () => ({}),

  // The challenge that is open
  getChallenge: (challengeId: ChallengeId) => ({ challengeId }),
  getChallengeSuccess: (
    challenge: WellnessCenterChallenge,
    inChallenge: boolean,
    userHasTracker: boolean,
    userHasNoCompatibleTrackers: boolean,
    userChallengeGoal: number,
  ) => ({ challenge, inChallenge, userHasTracker, userHasNoCompatibleTrackers, userChallengeGoal }),
  getChallengeFailure: () => ({}),
  resetChallenge: () => ({}),
  joinIndividualChallenge: (challengeId: ChallengeId) => ({ challengeId }),
  joinIndividualChallengeSuccess: (inChallenge: boolean) => ({ inChallenge }),
  joinIndividualChallengeFailure: () => ({}),
  joinTeamChallenge: (challengeId: ChallengeId, teamId: TeamId) => ({ challengeId, teamId }),
  joinTeamChallengeSuccess: (inChallenge: boolean) => ({ inChallenge }),
  joinTeamChallengeFailure: () => ({}),
  /** Leaves the challenge whose page is open. */
  leaveSelectedChallenge: () => ({}),
  leaveSelectedChallengeSuccess: () => ({}),
  leaveSelectedChallengeFailure: () => ({}),
  getLeaderboard: (challengeId: ChallengeId) => ({ challengeId }),
  getLeaderboardSuccess: (
    participants: LeaderboardRow[],
    additionalParticipants: ChallengeParticipant[],
    activeLeaderboardItem: ActiveLeaderboardItem,
  ) => ({ participants, additionalParticipants, activeLeaderboardItem }),
  getLeaderboardFailure: () => ({}),
  getTeamParticipants: (challengeId: ChallengeId, teamId: TeamId) => ({ challengeId, teamId }),
  getTeamParticipantsSuccess: (
    participants: ChallengeParticipant[],
    additionalParticipants: ChallengeParticipant[],
  ) => ({ participants, additionalParticipants }),
  getTeamParticipantsFailure: () => ({}),

  // Trackers
  getTrackers: () => ({}),
  getTrackersSuccess: (trackers: TrackerLists) => ({ trackers }),
  getTrackersFailure: () => ({}),
  /** `id` is the device's id, and only set for Apple Health. */
  connectTracker: (trackerName: TrackerName, id?: string, callback?: ConnectCallback) => ({
    trackerName,
    id,
    callback,
  }),
  disconnectTracker: (trackerName: TrackerName, callback?: DoneCallback) => ({ trackerName, callback }),
  modifyingTrackers: (trackers: TrackerName[]) => ({ trackers }),
  setAnyTrackerLastConnectedTime: (anyTrackerLastConnectedTime: string) => ({ anyTrackerLastConnectedTime }),
  addMetricsTracker: (
    trackerName: TrackerName,
    trackerActivities: TrackerActivity[],
    fromDate: string,
    toDate: string,
    syncDate?: string,
    callback?: DoneCallback,
  ) => ({ trackerName, trackerActivities, fromDate, toDate, syncDate, callback }),
  /** For trackers without a range, the callback doesn't wait for the sync. */
  syncAllSamplesForTrackers: (
    trackersWithSyncOptions: Partial<Record<TrackerName, SyncRange>> = {},
    needsSyncTrackerStatus: UserTracker['status'] = 'connected',
    lastSyncTimeThreshold?: string,
    callback?: DoneCallback,
  ) => ({ trackersWithSyncOptions, needsSyncTrackerStatus, lastSyncTimeThreshold, callback }),
  /** `trigger` is the reason, for the log. */
  healthKitSyncRequest: (trigger: string) => ({ trigger }),

  // The library
  /** `category` is the name shown to the member. */
  setContent: (category: string) => ({ category }),
  setContentSuccess: (library: LibraryShelf[]) => ({ library }),
  setContentFailure: () => ({}),
});
