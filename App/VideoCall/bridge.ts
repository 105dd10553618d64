import type { Dispatch, Middleware, MiddlewareAPI, PayloadAction, UnknownAction } from '@reduxjs/toolkit';
import { number, text } from '@tessarin/shape';
import { errors } from '../Platform/errors';
import type { VideoClient, VideoEvents, VideoStream } from '../Platform/video/client.types';
import type { RootState } from '../Store/rootReducer';
import { packetLossPercentageToLabel, permissionTypes, senderTypes, signals } from './state/signals';
import { videoSessionActions as actions, type CallingData, type Id, selectVideoSession } from './state/videoSession';

const CALLING_MILLISECONDS = 5000;

type Store = MiddlewareAPI<Dispatch<UnknownAction>, RootState>;

/** One call, from its first ring on. The care platform goes on ringing until it has heard what became of it. */
class Call {
  answered = false;
  ended = false;
  /** The session has brought back this device's own answer: no other device was quicker. */
  isHeard = false;
  private callingTimeout?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly store: Store,
    readonly callId: Id,
  ) {}

  shouldDispatchCalling = () => !this.answered && !this.ended;

  calling(data: CallingData) {
    clearTimeout(this.callingTimeout);
    if (!this.shouldDispatchCalling()) {
      console.warn('call will not be dispatch as callid', this.callId, 'was ended or answered already');
      return;
    }
    this.store.dispatch(actions.platformCalling(data));
    this.callingTimeout = setTimeout(() => this.store.dispatch(actions.callingTimedOut()), CALLING_MILLISECONDS);
  }
  answer() {
    this.answered = true;
    clearTimeout(this.callingTimeout);
  }
  end() {
    this.ended = true;
    clearTimeout(this.callingTimeout);
  }
  endByPlatform() {
    this.end();
    this.store.dispatch(actions.platformEndedCall());
  }
  handledByRemote() {
    this.end();
    this.store.dispatch(actions.handledByRemote());
  }
  /** The line is gone. An answer that nobody has heard was none: the call may ring again. */
  lose() {
    if (this.isHeard) this.end();
    else this.answered = false;
  }
}

let currentCall: Call | null = null;
/** This device's own connection in the session. */
let connectionId: string | null = null;

/** What the care platform hears of the member's actions. */
const said: Readonly<Record<string, readonly [signal: string, permissionType?: string]>> = {
  [actions.patientRinging.type]: [signals.RINGING],
  [actions.patientAcceptedCall.type]: [signals.ACCEPTED_CALL],
  [actions.patientEndedCall.type]: [signals.ENDED_CALL],
  [actions.patientMutedAudio.type]: [signals.MUTED_AUDIO],
  [actions.patientUnmutedAudio.type]: [signals.UNMUTED_AUDIO],
  [actions.patientAskingVideoPermission.type]: [signals.ASKING_FOR_PERMISSION, permissionTypes.VIDEO],
  [actions.patientAskingAudioPermission.type]: [signals.ASKING_FOR_PERMISSION, permissionTypes.AUDIO],
  [actions.patientAcceptedVideoPermission.type]: [signals.ACCEPTED_PERMISSION, permissionTypes.VIDEO],
  [actions.patientAcceptedAudioPermission.type]: [signals.ACCEPTED_PERMISSION, permissionTypes.AUDIO],
  [actions.patientDeclinedVideoPermission.type]: [signals.DECLINED_PERMISSION, permissionTypes.VIDEO],
  [actions.patientDeclinedAudioPermission.type]: [signals.DECLINED_PERMISSION, permissionTypes.AUDIO],
};

const { USER_ID, SENDER, PERMISSIONS_TYPE, CALL_ID } = signals.properties;

/**
 * The last stage before the slices: what an action says to the care platform has left before any routine that the action
 * starts.
 */
export const createMiddleware =
  (client: VideoClient): Middleware<object, RootState> =>
  (store) =>
  (next) =>
  (action) => {
    const { type, payload } = action as PayloadAction<{ userId?: string } | undefined>;
    if (actions.connectToSession.match(action)) {
      const { apiKey, sessionId, token } = action.payload;
      client.createSession(apiKey, sessionId, token);
    } else if (actions.disconnectFromSession.match(action)) {
      client.disconnect();
    } else if (Object.hasOwn(said, type)) {
      const [signal, permissionType] = said[type] ?? [''];
      client.sendSignal(signal, {
        [USER_ID]: payload?.userId,
        [SENDER]: senderTypes.PATIENT,
        ...(permissionType && { [PERMISSIONS_TYPE]: permissionType }),
        [CALL_ID]: selectVideoSession(store.getState()).callId,
      });
      // Until the session brings it back, the call would ring again, or another take its place.
      if (signal === signals.ACCEPTED_CALL) currentCall?.answer();
      if (signal === signals.ENDED_CALL || signal === signals.DECLINED_PERMISSION) currentCall?.end();
    }
    return next(action);
  };

const idOf = (value: unknown): Id => text(value) ?? number(value) ?? null;

/** Tells the store what happens in the session. */
export function attachEventListeners(store: Store, client: VideoClient): void {
  const { dispatch, getState } = store;

  function onCalling(data: Record<string, unknown>) {
    const callId = idOf(data.callId);
    if (!currentCall || currentCall.callId !== callId) {
      // Nobody may ring into a consultation.
      if (currentCall?.answered && !currentCall.ended) return;
      currentCall?.end();
      currentCall = new Call(store, callId);
    }
    currentCall.calling({ ...data, callId, userId: idOf(data.userId), episodeId: idOf(data.episodeId) });
  }

  function onPlatformSignal(type: string | undefined, data: Record<string, unknown>) {
    if (type === signals.CALLING) onCalling(data);
    else if (type === signals.ENDED_CALL) currentCall?.endByPlatform();
    else if (type === signals.MUTED_AUDIO) dispatch(actions.platformMutedAudio());
    else if (type === signals.UNMUTED_AUDIO) dispatch(actions.platformUnmutedAudio());
    else dispatch(actions.unhandledSignal());
  }

  /** From this device, or from another one on which the member is signed in. */
  function onPatientSignal(type: string | undefined, from: string | undefined, callId: Id) {
    if (type !== signals.ACCEPTED_CALL && type !== signals.ENDED_CALL) return;
    // It may have been on its way while the next call began.
    if (!currentCall || (callId !== null && callId !== currentCall.callId)) return;
    const isAccept = type === signals.ACCEPTED_CALL;
    if (from !== connectionId) {
      // Two devices that accept together hear both answers in the same order: the first one has the call.
      if (!isAccept || !currentCall.isHeard) currentCall.handledByRemote();
    } else if (isAccept) {
      currentCall.isHeard = true;
      currentCall.answer();
    } else currentCall.end();
  }

  function onSignalEventHandler(event: VideoEvents['signal']) {
    try {
      const { type, data, from } = event;
      const content = JSON.parse(data as string);
      if (content.sender === senderTypes.CARE_PLATFORM) onPlatformSignal(type, content);
      if (content.sender === senderTypes.PATIENT) {
        if (!from) throw new Error('A signal of the member came from no connection');
        onPatientSignal(type, from.connectionId, idOf(content.callId));
      }
    } catch (error) {
      dispatch(actions.malformedSignal());
      errors.captureException(error);
    }
  }

  const ofCareTeam = (tell: (stream: VideoStream) => void) => (stream: VideoStream) => {
    if (stream.name === senderTypes.CARE_PLATFORM) tell(stream);
  };

  function onStreamDestroyed(stream: VideoStream) {
    dispatch(actions.platformStreamDestroyed({ stream }));
    dispatch(actions.resetPublisherStats());
    // What is left of an earlier call may go while the next one rings.
    if (currentCall?.answered && selectVideoSession(getState()).streams.length === 0) currentCall.end();
  }

  /** Counts run on from the beginning of the stream: what is new since the last measurement tells how the line is now. */
  function onPublisherStatsUpdate(counts: VideoEvents['publisherStatsUpdate']) {
    const { publisherStats } = selectVideoSession(getState());
    const totalPacketsSent = counts.audioPacketsSent + counts.videoPacketsSent;
    const totalPacketsLost = counts.audioPacketsLost + counts.videoPacketsLost;
    const sent = totalPacketsSent - publisherStats.totalPacketsSent;
    const lost = totalPacketsLost - publisherStats.totalPacketsLost;
    if (!sent || !lost) return;
    const currentLossPercent = (lost / sent) * 100;
    const currentLossStatus = packetLossPercentageToLabel(currentLossPercent);
    dispatch(actions.setPublisherStats({ totalPacketsSent, totalPacketsLost, currentLossPercent }));
    if (currentLossStatus !== packetLossPercentageToLabel(publisherStats.currentLossPercent)) {
      dispatch(actions.publisherPacketLossEvent({ currentLossStatus }));
    }
  }

  client.on('sessionConnected', ({ connection }) => {
    if (!connection?.connectionId) return;
    connectionId = connection.connectionId;
    dispatch(actions.sessionConnected());
  });
  client.on('sessionDisconnected', () => {
    connectionId = null;
    currentCall?.lose();
    dispatch(actions.sessionDisconnected());
  });
  client.on('sessionFailed', () => {
    currentCall?.lose();
    dispatch(actions.sessionFailed());
  });
  client.on(
    'streamCreated',
    ofCareTeam((stream) => dispatch(actions.platformStreamCreated({ stream }))),
  );
  client.on('streamDestroyed', ofCareTeam(onStreamDestroyed));
  client.on('signal', onSignalEventHandler);
  client.on('publisherStatsUpdate', onPublisherStatsUpdate);
}
