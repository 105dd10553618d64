import { createAction, createReducer } from '@reduxjs/toolkit';
import type { VideoStream } from '../../Platform/video/client.types';
import { actionFamily } from '../../Store/actionFamily';
import { type PacketLossStatus, packetLossStatuses } from './signals';

/** Requests a session: once the app knows the member, and again whenever the last session has ended. */
export const VideoSessionTypes = actionFamily({ connectToOpentok: () => ({}) });

/** Kept as received, because it goes back with every signal. */
export type Id = string | number | null;

/** The care platform's data about a call. Other fields are kept, too. */
export type CallingData = { callId: Id; userId: Id; episodeId: Id };

export type VideoSessionState = {
  sessionId: string | null;
  /** The conversation that the call belongs to. */
  episodeId: Id;
  userId: string | null;
  connected: boolean;
  /** Only the care team's streams. */
  streams: VideoStream[];
  practitionerId: Id;
  callId: Id;
  patientIsMuted: boolean;
  practitionerIsMuted: boolean;
  /** About the member's own stream. */
  publisherStats: {
    /** How often the label has changed. */
    numPacketLossEvents: number;
    highestLossPercent: number;
    totalPacketsSent: number;
    totalPacketsLost: number;
    currentLossPercent: number;
    currentLossStatus: PacketLossStatus;
  };
};

const noLoss = {
  totalPacketsSent: 0,
  totalPacketsLost: 0,
  currentLossPercent: 0,
  currentLossStatus: packetLossStatuses.OKAY,
};

const noCall = {
  episodeId: null,
  practitionerId: null,
  callId: null,
  patientIsMuted: false,
  practitionerIsMuted: false,
};

export const INITIAL_STATE: VideoSessionState = {
  ...noCall,
  sessionId: null,
  userId: null,
  connected: false,
  streams: [],
  publisherStats: { numPacketLossEvents: 0, highestLossPercent: 0, ...noLoss },
};

const resetCallState = (state: VideoSessionState): VideoSessionState => ({ ...state, ...noCall });

type OfMember = { userId?: string };

const byMember = (state: VideoSessionState, { payload }: { payload: OfMember }): VideoSessionState => ({
  ...state,
  userId: payload.userId ?? null,
});

const withStats = (
  state: VideoSessionState,
  changes: Partial<VideoSessionState['publisherStats']>,
): VideoSessionState => ({ ...state, publisherStats: { ...state.publisherStats, ...changes } });

type Measured = { totalPacketsSent: number; totalPacketsLost: number; currentLossPercent: number };

export const videoSessionActions = {
  connectToSession: createAction<{ apiKey: string; sessionId: string; token: string }>('videoSession/connectToSession'),
  disconnectFromSession: createAction('videoSession/disconnectFromSession'),
  sessionConnected: createAction('videoSession/sessionConnected'),
  sessionDisconnected: createAction('videoSession/sessionDisconnected'),
  sessionFailed: createAction('videoSession/sessionFailed'),

  // From the care platform
  platformCalling: createAction<CallingData>('videoSession/platformCalling'),
  callingTimedOut: createAction('videoSession/callingTimedOut'),
  platformEndedCall: createAction('videoSession/platformEndedCall'),
  /** Another device of the member has taken or ended the call. */
  handledByRemote: createAction('videoSession/handledByRemote'),
  platformStreamCreated: createAction<{ stream: VideoStream }>('videoSession/platformStreamCreated'),
  platformStreamDestroyed: createAction<{ stream: VideoStream }>('videoSession/platformStreamDestroyed'),
  platformMutedAudio: createAction('videoSession/platformMutedAudio'),
  platformUnmutedAudio: createAction('videoSession/platformUnmutedAudio'),
  malformedSignal: createAction('videoSession/malformedSignal'),
  unhandledSignal: createAction('videoSession/unhandledSignal'),

  // From the member
  patientRinging: createAction<OfMember>('videoSession/patientRinging'),
  patientAcceptedCall: createAction<OfMember>('videoSession/patientAcceptedCall'),
  patientEndedCall: createAction<OfMember>('videoSession/patientEndedCall'),
  patientMutedAudio: createAction<OfMember>('videoSession/patientMutedAudio'),
  patientUnmutedAudio: createAction<OfMember>('videoSession/patientUnmutedAudio'),
  patientAskingVideoPermission: createAction<OfMember>('videoSession/patientAskingVideoPermission'),
  patientAskingAudioPermission: createAction<OfMember>('videoSession/patientAskingAudioPermission'),
  patientAcceptedVideoPermission: createAction<OfMember>('videoSession/patientAcceptedVideoPermission'),
  patientAcceptedAudioPermission: createAction<OfMember>('videoSession/patientAcceptedAudioPermission'),
  patientDeclinedVideoPermission: createAction<OfMember>('videoSession/patientDeclinedVideoPermission'),
  patientDeclinedAudioPermission: createAction<OfMember>('videoSession/patientDeclinedAudioPermission'),

  // The quality of the member's own stream
  setPublisherStats: createAction<Measured>('videoSession/setPublisherStats'),
  publisherPacketLossEvent: createAction<{ currentLossStatus: PacketLossStatus }>(
    'videoSession/publisherPacketLossEvent',
  ),
  resetPublisherStats: createAction('videoSession/resetPublisherStats'),
};

const actions = videoSessionActions;

export const videoSessionReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(actions.connectToSession, (_, { payload }) => ({ ...INITIAL_STATE, sessionId: payload.sessionId }))
    .addCase(actions.disconnectFromSession, () => INITIAL_STATE)
    .addCase(actions.sessionConnected, (state) => ({ ...state, connected: true }))
    .addCase(actions.sessionDisconnected, resetCallState)
    .addCase(actions.sessionFailed, resetCallState)

    .addCase(actions.platformCalling, (state, { payload }) => ({
      ...state,
      callId: payload.callId,
      practitionerId: payload.userId,
      episodeId: payload.episodeId,
    }))
    .addCase(actions.callingTimedOut, resetCallState)
    .addCase(actions.platformEndedCall, resetCallState)
    .addCase(actions.platformStreamCreated, (state, { payload }) => {
      const isSame = ({ streamId }: VideoStream) => streamId === payload.stream.streamId;
      const streams = state.streams.some(isSame)
        ? state.streams.map((stream) => (isSame(stream) ? payload.stream : stream))
        : [...state.streams, payload.stream];
      return { ...state, streams };
    })
    .addCase(actions.platformStreamDestroyed, (state, { payload }) => ({
      ...state,
      streams: state.streams.filter(({ streamId }) => streamId !== payload.stream.streamId),
    }))
    .addCase(actions.platformMutedAudio, (state) => ({ ...state, practitionerIsMuted: true }))
    .addCase(actions.platformUnmutedAudio, (state) => ({ ...state, practitionerIsMuted: false }))
    .addCase(actions.malformedSignal, resetCallState)
    .addCase(actions.unhandledSignal, resetCallState)

    .addCase(actions.patientRinging, byMember)
    .addCase(actions.patientAcceptedCall, byMember)
    .addCase(actions.patientEndedCall, byMember)
    .addCase(actions.patientMutedAudio, (state, action) => ({ ...byMember(state, action), patientIsMuted: true }))
    .addCase(actions.patientUnmutedAudio, (state, action) => ({ ...byMember(state, action), patientIsMuted: false }))
    .addCase(actions.patientAskingVideoPermission, byMember)
    .addCase(actions.patientAskingAudioPermission, byMember)
    .addCase(actions.patientAcceptedVideoPermission, byMember)
    .addCase(actions.patientAcceptedAudioPermission, byMember)
    .addCase(actions.patientDeclinedVideoPermission, byMember)
    .addCase(actions.patientDeclinedAudioPermission, byMember)

    .addCase(actions.setPublisherStats, (state, { payload }) =>
      withStats(state, {
        ...payload,
        highestLossPercent: Math.max(state.publisherStats.highestLossPercent, payload.currentLossPercent),
      }),
    )
    .addCase(actions.publisherPacketLossEvent, (state, { payload }) =>
      withStats(state, { ...payload, numPacketLossEvents: state.publisherStats.numPacketLossEvents + 1 }),
    )
    .addCase(actions.resetPublisherStats, (state) => withStats(state, noLoss)),
);

type WithVideoSession = { videoSession?: VideoSessionState };

export const selectVideoSession = ({ videoSession: session = INITIAL_STATE }: WithVideoSession) => session;

export const videoSessionSelectors = {
  selectPractitionerId: (state: WithVideoSession) => selectVideoSession(state).practitionerId,
};
