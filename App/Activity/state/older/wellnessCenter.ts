import type { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { LoginTypes } from '../../../Session/state/login';
import { handlerTable } from '../../../Store/handlerTable';
import type {
  ActiveLeaderboardItem,
  ChallengeParticipant,
  LeaderboardRow,
  LibraryShelf,
  TrackerLists,
  WellnessCenterChallenge,
} from './records';
import { type ChallengeId, WellnessCenterTypes as Types } from './wellnessCenterActions';

/** `retry`: the last request has failed, and the screen offers another. */
type Request = { loading: boolean; retry: boolean };
type ChallengeList = Request & { data?: WellnessCenterChallenge[] };

export const activeLeaderboardItem = (user?: string | number, team?: string | number): ActiveLeaderboardItem => ({
  user: user || null,
  team: team || null,
});

/** Links bring ids as text. One that is no number belongs to no challenge of this generation. */
export const numberOf = (challengeId: ChallengeId) => Number.parseInt(String(challengeId), 10);

export type WellnessCenterState = {
  /** Joined, and not over yet. */
  myChallenges: ChallengeList;
  newChallenges: ChallengeList;
  completedChallenges: ChallengeList;
  selectedChallenge: Request & {
    /** Whose page is open. Its record may still be on its way. */
    challengeId?: number;
    joining: boolean;
    leaving: boolean;
    inChallenge: boolean;
    /** One that works, and that is used for this challenge. */
    userHasTracker: boolean;
    /** None of the member's trackers can measure this activity. */
    userHasNoCompatibleTrackers: boolean;
    /** What the member has reached so far. */
    userChallengeGoal: number;
    /** The top of the board: members, or teams where there are any. */
    participants: LeaderboardRow[];
    /** Those around the member, who stands further down. */
    additionalParticipants: ChallengeParticipant[];
    activeLeaderboardItem: ActiveLeaderboardItem;
    challenge: Partial<WellnessCenterChallenge>;
    loadingLeaderboard: boolean;
    retryLeaderboard: boolean;
  };
  selectedTeam: Request & { participants: ChallengeParticipant[]; additionalParticipants: ChallengeParticipant[] };
  trackers: Request & {
    /** Being connected or disconnected. */
    modifying: TrackerName[];
    trackers: TrackerLists;
    /** From this device. Empty before the first time. */
    anyTrackerLastConnectedTime: string;
  };
  /** One category of it. */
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

/** Lays changes over one record. */
const change = <Name extends keyof WellnessCenterState>(
  state: WellnessCenterState,
  name: Name,
  changes: Partial<WellnessCenterState[Name]>,
): WellnessCenterState => ({ ...state, [name]: { ...state[name], ...changes } });

const { joinIndividualChallenge, joinIndividualChallengeSuccess, joinIndividualChallengeFailure } = Types;
const { joinTeamChallenge, joinTeamChallengeSuccess, joinTeamChallengeFailure } = Types;

export const wellnessCenterReducer = handlerTable(INITIAL_STATE, (table) =>
  table
    .on([LoginTypes.sessionEnded, Types.olderGenerationEnded], () => INITIAL_STATE)

    // A list that is held stays on screen while it is asked for again.
    .on(Types.getMyChallenges, (state) => change(state, 'myChallenges', LOADING))
    .on(Types.getMyChallengesSuccess, (state, { data }) => ({ ...state, myChallenges: { ...IDLE, data } }))
    .on(Types.getMyChallengesFailure, (state) => ({ ...state, myChallenges: FAILED }))
    .on(Types.getNewChallenges, (state) => change(state, 'newChallenges', LOADING))
    .on(Types.getNewChallengesSuccess, (state, { data }) => ({ ...state, newChallenges: { ...IDLE, data } }))
    .on(Types.getNewChallengesFailure, (state) => ({ ...state, newChallenges: FAILED }))
    .on(Types.getCompletedChallenges, (state) => change(state, 'completedChallenges', LOADING))
    .on(Types.getCompletedChallengesSuccess, (state, { data }) => ({
      ...state,
      completedChallenges: { ...IDLE, data },
    }))
    .on(Types.getCompletedChallengesFailure, (state) => ({ ...state, completedChallenges: FAILED }))

    .on(Types.getChallenge, (state, { challengeId }) =>
      change(state, 'selectedChallenge', {
        ...LOADING,
        challengeId: numberOf(challengeId),
        participants: [],
        challenge: {},
        activeLeaderboardItem: activeLeaderboardItem(),
      }),
    )
    .on(Types.getChallengeSuccess, (state, { type, ...found }) =>
      change(state, 'selectedChallenge', { ...IDLE, ...found }),
    )
    .on(Types.getChallengeFailure, (state) => change(state, 'selectedChallenge', FAILED))
    .on(Types.resetChallenge, (state) => ({ ...state, selectedChallenge: INITIAL_STATE.selectedChallenge }))
    // Joining puts an end to leaving, and leaving to joining.
    .on([joinIndividualChallenge, joinTeamChallenge], (state) =>
      change(state, 'selectedChallenge', { joining: true, leaving: false, retry: false }),
    )
    .on([joinIndividualChallengeSuccess, joinTeamChallengeSuccess], (state, { inChallenge }) =>
      change(state, 'selectedChallenge', { joining: false, retry: false, inChallenge }),
    )
    .on([joinIndividualChallengeFailure, joinTeamChallengeFailure], (state) =>
      change(state, 'selectedChallenge', { joining: false, retry: true }),
    )
    .on(Types.leaveSelectedChallenge, (state) =>
      change(state, 'selectedChallenge', { ...LOADING, joining: false, leaving: true }),
    )
    // Also when the challenge could not be read again since.
    .on(Types.leaveSelectedChallengeSuccess, (state) =>
      change(state, 'selectedChallenge', { ...IDLE, leaving: false, inChallenge: false }),
    )
    .on(Types.leaveSelectedChallengeFailure, (state) =>
      change(state, 'selectedChallenge', { ...FAILED, leaving: false }),
    )
    .on(Types.getLeaderboard, (state) =>
      change(state, 'selectedChallenge', { loadingLeaderboard: true, retryLeaderboard: false, participants: [] }),
    )
    .on(Types.getLeaderboardSuccess, (state, { type, ...board }) =>
      change(state, 'selectedChallenge', { loadingLeaderboard: false, retryLeaderboard: false, ...board }),
    )
    .on(Types.getLeaderboardFailure, (state) =>
      change(state, 'selectedChallenge', { loadingLeaderboard: false, retryLeaderboard: true }),
    )

    .on(Types.getTeamParticipants, (state) => ({ ...state, selectedTeam: INITIAL_STATE.selectedTeam }))
    .on(Types.getTeamParticipantsSuccess, (state, { participants, additionalParticipants }) =>
      change(state, 'selectedTeam', { ...IDLE, participants, additionalParticipants }),
    )
    .on(Types.getTeamParticipantsFailure, (state) => change(state, 'selectedTeam', FAILED))

    .on(Types.getTrackers, (state) => change(state, 'trackers', { ...LOADING, modifying: [] }))
    .on(Types.getTrackersSuccess, (state, { trackers }) =>
      change(state, 'trackers', { ...IDLE, modifying: [], trackers }),
    )
    .on(Types.getTrackersFailure, (state) => change(state, 'trackers', { ...FAILED, modifying: [] }))
    .on(Types.modifyingTrackers, (state, { trackers }) => change(state, 'trackers', { modifying: trackers }))
    .on(Types.setAnyTrackerLastConnectedTime, (state, { anyTrackerLastConnectedTime }) =>
      change(state, 'trackers', { anyTrackerLastConnectedTime }),
    )

    .on(Types.setContent, (state) => ({ ...state, library: LOADING }))
    .on(Types.setContentSuccess, (state, { library }) => ({ ...state, library: { ...IDLE, data: library } }))
    .on(Types.setContentFailure, (state) => ({ ...state, library: FAILED })),
);

type Holder = { wellnessCenter?: WellnessCenterState };

const selectWellnessCenter = ({ wellnessCenter = INITIAL_STATE }: Holder) => wellnessCenter;
export const selectMyChallenges = (state: Holder) => selectWellnessCenter(state).myChallenges;
export const selectNewChallenges = (state: Holder) => selectWellnessCenter(state).newChallenges;
export const selectCompletedChallenges = (state: Holder) => selectWellnessCenter(state).completedChallenges;
export const selectSelectedChallenge = (state: Holder) => selectWellnessCenter(state).selectedChallenge;
export const selectSelectedTeam = (state: Holder) => selectWellnessCenter(state).selectedTeam;
export const selectTrackers = (state: Holder) => selectWellnessCenter(state).trackers;
