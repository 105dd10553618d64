import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { VideoStream } from '../../Platform/video.types';
import { actionFamily } from '../../Store/actionFamily';
import { type PacketLossStatus, packetLossStatuses, storeName } from './signals';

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

type MemberAction = PayloadAction<{ userId?: string }>;

const byMember = (state: VideoSessionState, { payload }: MemberAction): VideoSessionState => ({
  ...state,
  userId: payload.userId ?? null,
});

type StreamAction = PayloadAction<{ stream: VideoStream }>;

const withStats = (
  state: VideoSessionState,
  changes: Partial<VideoSessionState['publisherStats']>,
): VideoSessionState => ({ ...state, publisherStats: { ...state.publisherStats, ...changes } });

type Measured = { totalPacketsSent: number; totalPacketsLost: number; currentLossPercent: number };

const videoSession = createSlice({
  name: storeName,
  initialState: INITIAL_STATE,
  reducers: {
    connectToSession: (
      _: VideoSessionState,
      { payload }: PayloadAction<{ apiKey: string; sessionId: string; token: string }>,
    ) => ({ ...INITIAL_STATE, sessionId: payload.sessionId }),
    disconnectFromSession: () => INITIAL_STATE,
    sessionConnected: (state) => ({ ...state, connected: true }),
    sessionDisconnected: resetCallState,
    sessionFailed: resetCallState,

    // From the care platform
    platformCalling: (state, { payload }: PayloadAction<CallingData>) => ({
      ...state,
      callId: payload.callId,
      practitionerId: payload.userId,
      episodeId: payload.episodeId,
    }),
    callingTimedOut: resetCallState,
    platformEndedCall: resetCallState,
    /** Another device of the member has taken or ended the call. */
    handledByRemote: (state) => state,
    platformStreamCreated: (state, { payload }: StreamAction) => {
      const isSame = ({ streamId }: VideoStream) => streamId === payload.stream.streamId;
      const streams = state.streams.some(isSame)
        ? state.streams.map((stream) => (isSame(stream) ? payload.stream : stream))
        : [...state.streams, payload.stream];
      return { ...state, streams };
    },
    platformStreamDestroyed: (state, { payload }: StreamAction) => ({
      ...state,
      streams: state.streams.filter(({ streamId }) => streamId !== payload.stream.streamId),
    }),
    platformMutedAudio: (state) => ({ ...state, practitionerIsMuted: true }),
    platformUnmutedAudio: (state) => ({ ...state, practitionerIsMuted: false }),
    malformedSignal: resetCallState,
    unhandledSignal: resetCallState,

    // From the member
    patientRinging: byMember,
    patientAcceptedCall: byMember,
    patientEndedCall: byMember,
    patientMutedAudio: (state, action: MemberAction) => ({ ...byMember(state, action), patientIsMuted: true }),
    patientUnmutedAudio: (state, action: MemberAction) => ({ ...byMember(state, action), patientIsMuted: false }),
    patientAskingVideoPermission: byMember,
    patientAskingAudioPermission: byMember,
    patientAcceptedVideoPermission: byMember,
    patientAcceptedAudioPermission: byMember,
    patientDeclinedVideoPermission: byMember,
    patientDeclinedAudioPermission: byMember,

    // The quality of the member's own stream
    setPublisherStats: (state, { payload }: PayloadAction<Measured>) =>
      withStats(state, {
        ...payload,
        highestLossPercent: Math.max(state.publisherStats.highestLossPercent, payload.currentLossPercent),
      }),
    publisherPacketLossEvent: (state, { payload }: PayloadAction<{ currentLossStatus: PacketLossStatus }>) =>
      withStats(state, { ...payload, numPacketLossEvents: state.publisherStats.numPacketLossEvents + 1 }),
    resetPublisherStats: (state) => withStats(state, noLoss),
  },
});

export const videoSessionActions = videoSession.actions;
export const videoSessionReducer = videoSession.reducer;

type WithVideoSession = { videoSession?: VideoSessionState };

export const selectVideoSession = ({ videoSession: session = INITIAL_STATE }: WithVideoSession) => session;

export const videoSessionSelectors = {
  selectPractitionerId: (state: WithVideoSession) => selectVideoSession(state).practitionerId,
};
