import { createReducer } from '@reduxjs/toolkit';
import { ActiveMinutesTypes } from './actions';
import type {
  ActiveMinutesChallenge,
  ActiveMinutesWeek,
  LeaderboardEntry,
  TrackerConnection,
  WeeklyActiveMinutes,
} from './records';

/** With `retry`, the last request has failed, and the screen offers to try again. */
type Request = { loading: boolean; retry: boolean };
type Change = Request & { updated: boolean };
/** `id` is the challenge that the member joins or leaves. */
type Participation = Request & { success: boolean; id?: string };

export type ActiveMinutesState = {
  serviceLogin: { done: boolean; reason?: string; error?: string; terraReferenceId?: string };
  /** This week. */
  activeMinutes: Request & { data?: WeeklyActiveMinutes };
  history: Request & { data?: ActiveMinutesWeek[] };
  updateWeeklyTarget: Change;
  setConfettiShown: Change;
  /** At most one connection for each maker, and all activities that these trackers measure together. */
  connectedTrackers: Request & { data: TrackerConnection[]; supportedActivities: string[] };
  newConnectionRequest: { provider?: string; processing: boolean; connectionCreated: boolean; error?: string };
  removeConnection: { provider?: string; processing: boolean; error?: string };
  challenges: Request & { joined?: ActiveMinutesChallenge[]; newAndUpcoming?: ActiveMinutesChallenge[] };
  myCompletedChallenges: Request & { completed?: ActiveMinutesChallenge[] };
  /** `id` is the challenge requested last, which may still be loading. */
  selectedChallenge: Request & { id?: string; challenge?: ActiveMinutesChallenge };
  joinChallenge: Participation;
  leaderboard: Request & { challengeId?: string; data?: LeaderboardEntry[] };
  leaveChallenge: Participation;
};

const IDLE: Request = { loading: false, retry: false };
const LOADING: Request = { loading: true, retry: false };
const FAILED: Request = { loading: false, retry: true };

export const INITIAL_STATE: ActiveMinutesState = {
  serviceLogin: { done: false },
  activeMinutes: LOADING,
  history: { ...LOADING, data: [] },
  updateWeeklyTarget: { ...IDLE, updated: false },
  setConfettiShown: { ...IDLE, updated: false },
  connectedTrackers: { ...IDLE, data: [], supportedActivities: [] },
  newConnectionRequest: { processing: false, connectionCreated: false },
  removeConnection: { processing: false },
  challenges: IDLE,
  myCompletedChallenges: IDLE,
  selectedChallenge: LOADING,
  joinChallenge: { ...IDLE, success: false },
  leaderboard: LOADING,
  leaveChallenge: { ...IDLE, success: false },
};

type Name = keyof ActiveMinutesState;

/** Changes some fields of one entry. */
const change = <Of extends Name>(state: ActiveMinutesState, name: Of, changes: Partial<ActiveMinutesState[Of]>) => ({
  ...state,
  [name]: { ...state[name], ...changes },
});

/** Replaces one entry. */
const replace = <Of extends Name>(state: ActiveMinutesState, name: Of, record: ActiveMinutesState[Of]) => ({
  ...state,
  [name]: record,
});

const Types = ActiveMinutesTypes;

export const activeMinutesReducer = createReducer(INITIAL_STATE, (on) =>
  on
    // Both generations show the week, so its data stays.
    .addCase(
      Types.generationEnded,
      ({ serviceLogin, activeMinutes, history, updateWeeklyTarget, setConfettiShown }) => ({
        ...INITIAL_STATE,
        serviceLogin,
        activeMinutes,
        history,
        updateWeeklyTarget,
        setConfettiShown,
      }),
    )

    .addCase(Types.serviceLoginSuccess, (state, { terraReferenceId }) =>
      replace(state, 'serviceLogin', { done: true, terraReferenceId }),
    )
    .addCase(Types.serviceLoginFailure, (state, { error, reason }) =>
      replace(state, 'serviceLogin', { done: false, error, reason }),
    )

    .addCase(Types.getActiveMinutes, (state) => change(state, 'activeMinutes', LOADING))
    .addCase(Types.getActiveMinutesSuccess, (state, { activeMinutes }) =>
      replace(state, 'activeMinutes', { ...IDLE, data: activeMinutes }),
    )
    .addCase(Types.getActiveMinutesFailure, (state) => replace(state, 'activeMinutes', FAILED))
    .addCase(Types.getHistory, (state) => replace(state, 'history', { ...LOADING, data: [] }))
    .addCase(Types.getHistorySuccess, (state, { history }) => replace(state, 'history', { ...IDLE, data: history }))
    .addCase(Types.getHistoryFailure, (state) => replace(state, 'history', FAILED))
    .addCase(Types.updateWeeklyTarget, (state) => replace(state, 'updateWeeklyTarget', { ...LOADING, updated: false }))
    .addCase(Types.updateWeeklyTargetSuccess, (state) =>
      replace(state, 'updateWeeklyTarget', { ...IDLE, updated: true }),
    )
    .addCase(Types.updateWeeklyTargetFailure, (state) =>
      replace(state, 'updateWeeklyTarget', { ...FAILED, updated: false }),
    )
    .addCase(Types.resetUpdateWeeklyTarget, (state) =>
      replace(state, 'updateWeeklyTarget', { ...IDLE, updated: false }),
    )
    .addCase(Types.setConfettiShown, (state) => replace(state, 'setConfettiShown', { ...LOADING, updated: false }))
    .addCase(Types.setConfettiShownSuccess, (state) => replace(state, 'setConfettiShown', { ...IDLE, updated: true }))
    .addCase(Types.setConfettiShownFailure, (state) =>
      replace(state, 'setConfettiShown', { ...FAILED, updated: false }),
    )

    .addCase(Types.getConnectedTrackers, (state) => change(state, 'connectedTrackers', LOADING))
    .addCase(Types.getConnectedTrackersSuccess, (state, { trackers, supportedActivities }) =>
      replace(state, 'connectedTrackers', { ...IDLE, data: trackers, supportedActivities }),
    )
    .addCase(Types.getConnectedTrackersFailure, (state) => change(state, 'connectedTrackers', FAILED))
    .addCase(Types.requestNewConnection, (state, { provider }) =>
      replace(state, 'newConnectionRequest', { provider, processing: true, connectionCreated: false }),
    )
    .addCase(Types.requestNewConnectionSuccess, (state, { connectionCreated }) =>
      change(state, 'newConnectionRequest', { processing: false, connectionCreated, error: undefined }),
    )
    .addCase(Types.requestNewConnectionFailure, (state, { error }) =>
      change(state, 'newConnectionRequest', { processing: false, connectionCreated: false, error }),
    )
    .addCase(Types.resetRequestNewConnection, (state) =>
      change(state, 'newConnectionRequest', { processing: false, connectionCreated: false, error: undefined }),
    )
    .addCase(Types.removeConnection, (state, { provider }) =>
      replace(state, 'removeConnection', { provider, processing: true }),
    )
    .addCase(Types.removeConnectionSuccess, (state) => {
      const { provider } = state.removeConnection;
      // The new list can take seconds, and members would think that the tracker is still connected.
      const data = state.connectedTrackers.data.filter((connection) => connection.provider !== provider);
      const without = change(state, 'connectedTrackers', { data });
      return change(without, 'removeConnection', { processing: false, error: undefined });
    })
    .addCase(Types.removeConnectionFailure, (state, { error }) =>
      change(state, 'removeConnection', { processing: false, error }),
    )

    .addCase(Types.getChallenges, (state) => change(state, 'challenges', LOADING))
    .addCase(Types.getChallengesSuccess, (state, { joined, newAndUpcoming }) =>
      replace(state, 'challenges', { ...IDLE, joined, newAndUpcoming }),
    )
    .addCase(Types.getChallengesFailure, (state) => replace(state, 'challenges', FAILED))
    .addCase(Types.getMyCompletedChallenges, (state) => change(state, 'myCompletedChallenges', LOADING))
    .addCase(Types.getMyCompletedChallengesSuccess, (state, { completed }) =>
      replace(state, 'myCompletedChallenges', { ...IDLE, completed }),
    )
    .addCase(Types.getMyCompletedChallengesFailure, (state) => replace(state, 'myCompletedChallenges', FAILED))
    .addCase(Types.getSingleChallenge, (state, { id }) => {
      const { challenge } = state.selectedChallenge;
      const kept = challenge?.id === id ? challenge : undefined;
      return replace(state, 'selectedChallenge', { ...LOADING, id, challenge: kept });
    })
    .addCase(Types.getSingleChallengeSuccess, (state, { challenge }) =>
      replace(state, 'selectedChallenge', { ...IDLE, id: challenge.id, challenge }),
    )
    .addCase(Types.getSingleChallengeFailure, (state) =>
      replace(state, 'selectedChallenge', { ...FAILED, id: state.selectedChallenge.id }),
    )
    .addCase(Types.joinChallenge, (state, { id }) =>
      replace(state, 'joinChallenge', { ...LOADING, success: false, id }),
    )
    .addCase(Types.joinChallengeSuccess, (state) => change(state, 'joinChallenge', { ...IDLE, success: true }))
    .addCase(Types.joinChallengeFailure, (state) => change(state, 'joinChallenge', { ...FAILED, success: false }))
    .addCase(Types.resetJoinChallenge, (state) => replace(state, 'joinChallenge', { ...IDLE, success: false }))
    .addCase(Types.leaveChallenge, (state, { id }) =>
      replace(state, 'leaveChallenge', { ...LOADING, success: false, id }),
    )
    .addCase(Types.leaveChallengeSuccess, (state) => change(state, 'leaveChallenge', { ...IDLE, success: true }))
    .addCase(Types.leaveChallengeFailure, (state) => change(state, 'leaveChallenge', { ...FAILED, success: false }))
    .addCase(Types.getChallengeLeaderboard, (state, { challengeId }) => {
      const { leaderboard } = state;
      const data = leaderboard.challengeId === challengeId ? leaderboard.data : undefined;
      return replace(state, 'leaderboard', { ...LOADING, challengeId, data });
    })
    .addCase(Types.getChallengeLeaderboardSuccess, (state, { data }) => change(state, 'leaderboard', { ...IDLE, data }))
    .addCase(Types.getChallengeLeaderboardFailure, (state) => change(state, 'leaderboard', FAILED)),
);

type WithActiveMinutes = { activeMinutes?: ActiveMinutesState };

export const selectActiveMinutes = ({ activeMinutes }: WithActiveMinutes): ActiveMinutesState =>
  activeMinutes ?? INITIAL_STATE;
