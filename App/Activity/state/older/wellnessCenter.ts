import { createReducer } from '@reduxjs/toolkit';
import type { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import type {
  ActiveLeaderboardItem,
  ChallengeParticipant,
  LeaderboardRow,
  LibraryShelf,
  TrackerLists,
  WellnessCenterChallenge,
} from './records';
import { type ChallengeId, WellnessCenterTypes as Types } from './wellnessCenterActions';

/** With `retry`, the last request has failed, and the screen offers to try again. */
type Request = { loading: boolean; retry: boolean };
type ChallengeList = Request & { data?: WellnessCenterChallenge[] };

export const activeLeaderboardItem = (user?: string | number, team?: string | number): ActiveLeaderboardItem => ({
  user: user || null,
  team: team || null,
});

/**
 * Links contain ids as texts. The result is NaN for ids that aren't numbers, such as those of the current generation.
 */
export const numberOf = (challengeId: ChallengeId) => Number.parseInt(String(challengeId), 10);

export type WellnessCenterState = {
  /** Challenges that the member has joined, and that aren't over yet. */
  myChallenges: ChallengeList;
  newChallenges: ChallengeList;
  completedChallenges: ChallengeList;
  selectedChallenge: Request & {
    /** The challenge whose page is open. Its data may still be loading. */
    challengeId?: number;
    joining: boolean;
    leaving: boolean;
    inChallenge: boolean;
    /** The member has a connected tracker, and the one used for this challenge isn't broken. */
    userHasTracker: boolean;
    /** None of the member's trackers can measure this activity. */
    userHasNoCompatibleTrackers: boolean;
    /** The member's result so far. */
    userChallengeGoal: number;
    /** The top of the leaderboard, which has teams in a team challenge. */
    participants: LeaderboardRow[];
    /** The member and their neighbours, if they are further down. */
    additionalParticipants: ChallengeParticipant[];
    activeLeaderboardItem: ActiveLeaderboardItem;
    challenge: Partial<WellnessCenterChallenge>;
    loadingLeaderboard: boolean;
    retryLeaderboard: boolean;
  };
  selectedTeam: Request & { participants: ChallengeParticipant[]; additionalParticipants: ChallengeParticipant[] };
  trackers: Request & {
    /** Trackers that are being connected or disconnected. */
    modifying: TrackerName[];
    trackers: TrackerLists;
    /** When a tracker was last connected on this device. Empty if never. */
    anyTrackerLastConnectedTime: string;
  };
  /** The category that was opened last. */
  library: Request & { data?: LibraryShelf[] };
};

const IDLE: Request = { loading: false, retry: false };
const LOADING: Request = { loading: true, retry: false };
const FAILED: Request = { loading: false, retry: true };

export const INITIAL_STATE: WellnessCenterState = {
  myChallenges: LOADING,
  newChallenges: LOADING,
  completedChallenges: LOADING,
  selectedChallenge: {
    ...LOADING,
    joining: false,
    leaving: false,
    inChallenge: false,
    userHasTracker: false,
    userHasNoCompatibleTrackers: false,
    userChallengeGoal: 0,
    participants: [],
    additionalParticipants: [],
    activeLeaderboardItem: activeLeaderboardItem(),
    challenge: {},
    loadingLeaderboard: true,
    retryLeaderboard: false,
  },
  selectedTeam: { ...LOADING, participants: [], additionalParticipants: [] },
  trackers: {
    ...LOADING,
    modifying: [],
    trackers: { user: [], supported: [], comingSoon: [] },
    anyTrackerLastConnectedTime: '',
  },
  library: IDLE,
};

/** Changes some fields of one entry. */
const change = <Name extends keyof WellnessCenterState>(
  state: WellnessCenterState,
  name: Name,
  changes: Partial<WellnessCenterState[Name]>,
): WellnessCenterState => ({ ...state, [name]: { ...state[name], ...changes } });

// Members join alone or with a team. Both change the state in the same way.
const joining = (state: WellnessCenterState) =>
  change(state, 'selectedChallenge', { joining: true, leaving: false, retry: false });
const joined = (state: WellnessCenterState, { inChallenge }: { inChallenge: boolean }) =>
  change(state, 'selectedChallenge', { joining: false, retry: false, inChallenge });
const joiningFailed = (state: WellnessCenterState) =>
  change(state, 'selectedChallenge', { joining: false, retry: true });

export const wellnessCenterReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(Types.olderGenerationEnded, () => INITIAL_STATE)

    // The old list stays visible while it is loaded again.
    .addCase(Types.getMyChallenges, (state) => change(state, 'myChallenges', LOADING))
    .addCase(Types.getMyChallengesSuccess, (state, { data }) => ({ ...state, myChallenges: { ...IDLE, data } }))
    .addCase(Types.getMyChallengesFailure, (state) => ({ ...state, myChallenges: FAILED }))
    .addCase(Types.getNewChallenges, (state) => change(state, 'newChallenges', LOADING))
    .addCase(Types.getNewChallengesSuccess, (state, { data }) => ({ ...state, newChallenges: { ...IDLE, data } }))
    .addCase(Types.getNewChallengesFailure, (state) => ({ ...state, newChallenges: FAILED }))
    .addCase(Types.getCompletedChallenges, (state) => change(state, 'completedChallenges', LOADING))
    .addCase(Types.getCompletedChallengesSuccess, (state, { data }) => ({
      ...state,
      completedChallenges: { ...IDLE, data },
    }))
    .addCase(Types.getCompletedChallengesFailure, (state) => ({ ...state, completedChallenges: FAILED }))

    .addCase(Types.getChallenge, (state, { challengeId }) =>
      change(state, 'selectedChallenge', {
        ...LOADING,
        challengeId: numberOf(challengeId),
        participants: [],
        challenge: {},
        activeLeaderboardItem: activeLeaderboardItem(),
      }),
    )
    .addCase(Types.getChallengeSuccess, (state, { type, ...found }) =>
      change(state, 'selectedChallenge', { ...IDLE, ...found }),
    )
    .addCase(Types.getChallengeFailure, (state) => change(state, 'selectedChallenge', FAILED))
    .addCase(Types.resetChallenge, (state) => ({ ...state, selectedChallenge: INITIAL_STATE.selectedChallenge }))
    .addCase(Types.joinIndividualChallenge, joining)
    .addCase(Types.joinIndividualChallengeSuccess, joined)
    .addCase(Types.joinIndividualChallengeFailure, joiningFailed)
    .addCase(Types.joinTeamChallenge, joining)
    .addCase(Types.joinTeamChallengeSuccess, joined)
    .addCase(Types.joinTeamChallengeFailure, joiningFailed)
    .addCase(Types.leaveSelectedChallenge, (state) =>
      change(state, 'selectedChallenge', { ...LOADING, joining: false, leaving: true }),
    )
    // `inChallenge` is set here, because loading the challenge again may have failed.
    .addCase(Types.leaveSelectedChallengeSuccess, (state) =>
      change(state, 'selectedChallenge', { ...IDLE, leaving: false, inChallenge: false }),
    )
    .addCase(Types.leaveSelectedChallengeFailure, (state) =>
      change(state, 'selectedChallenge', { ...FAILED, leaving: false }),
    )
    .addCase(Types.getLeaderboard, (state) =>
      change(state, 'selectedChallenge', { loadingLeaderboard: true, retryLeaderboard: false, participants: [] }),
    )
    .addCase(Types.getLeaderboardSuccess, (state, { type, ...board }) =>
      change(state, 'selectedChallenge', { loadingLeaderboard: false, retryLeaderboard: false, ...board }),
    )
    .addCase(Types.getLeaderboardFailure, (state) =>
      change(state, 'selectedChallenge', { loadingLeaderboard: false, retryLeaderboard: true }),
    )

    .addCase(Types.getTeamParticipants, (state) => ({ ...state, selectedTeam: INITIAL_STATE.selectedTeam }))
    .addCase(Types.getTeamParticipantsSuccess, (state, { participants, additionalParticipants }) =>
      change(state, 'selectedTeam', { ...IDLE, participants, additionalParticipants }),
    )
    .addCase(Types.getTeamParticipantsFailure, (state) => change(state, 'selectedTeam', FAILED))

    .addCase(Types.getTrackers, (state) => change(state, 'trackers', { ...LOADING, modifying: [] }))
    .addCase(Types.getTrackersSuccess, (state, { trackers }) =>
      change(state, 'trackers', { ...IDLE, modifying: [], trackers }),
    )
    .addCase(Types.getTrackersFailure, (state) => change(state, 'trackers', { ...FAILED, modifying: [] }))
    .addCase(Types.modifyingTrackers, (state, { trackers }) => change(state, 'trackers', { modifying: trackers }))
    .addCase(Types.setAnyTrackerLastConnectedTime, (state, { anyTrackerLastConnectedTime }) =>
      change(state, 'trackers', { anyTrackerLastConnectedTime }),
    )

    .addCase(Types.setContent, (state) => ({ ...state, library: LOADING }))
    .addCase(Types.setContentSuccess, (state, { library }) => ({ ...state, library: { ...IDLE, data: library } }))
    .addCase(Types.setContentFailure, (state) => ({ ...state, library: FAILED })),
);

type Holder = { wellnessCenter?: WellnessCenterState };

const selectWellnessCenter = ({ wellnessCenter = INITIAL_STATE }: Holder) => wellnessCenter;
export const selectMyChallenges = (state: Holder) => selectWellnessCenter(state).myChallenges;
export const selectNewChallenges = (state: Holder) => selectWellnessCenter(state).newChallenges;
export const selectCompletedChallenges = (state: Holder) => selectWellnessCenter(state).completedChallenges;
export const selectSelectedChallenge = (state: Holder) => selectWellnessCenter(state).selectedChallenge;
export const selectSelectedTeam = (state: Holder) => selectWellnessCenter(state).selectedTeam;
export const selectTrackers = (state: Holder) => selectWellnessCenter(state).trackers;
