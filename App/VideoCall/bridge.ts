import type { Dispatch, Middleware, MiddlewareAPI, PayloadAction, UnknownAction } from '@reduxjs/toolkit';
import { number, text } from '@tessarin/shape';
import { errors } from '../Platform/errors';
import type { VideoClient, VideoEvents, VideoStream } from '../Platform/video/client.types';
import type { RootState } from '../Store/rootReducer';
import { packetLossPercentageToLabel, permissionTypes, senderTypes, signals } from './state/signals';
import { videoSessionActions as actions, type CallingData, type Id, selectVideoSession } from './state/videoSession';

const CALLING_MILLISECONDS = 5000;

type Store = MiddlewareAPI<Dispatch<UnknownAction>, RootState>;

/** One call. The care platform keeps sending "calling" signals until it receives the member's answer. */
class Call {
  answered = false;
  ended = false;
  /** This device's own answer has come back from the session, so no other device was faster. */
  isConfirmed = false;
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
  /** The connection is lost. If our answer never arrived, the call may ring again. */
  lose() {
    if (this.isConfirmed) this.end();
    else this.answered = false;
  }
}

let currentCall: Call | null = null;
/** The id of this device's connection to the session. */
let connectionId: string | null = null;

/** The signal that each of the member's actions sends to the care platform. */
const signalFor: Readonly<Record<string, readonly [signal: string, permissionType?: string]>> = {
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

/** Runs right before the reducers, so the signal is sent before any routine that the same action starts. */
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
    } else if (Object.hasOwn(signalFor, type)) {
      const [signal, permissionType] = signalFor[type] ?? [''];
      client.sendSignal(signal, {
        [USER_ID]: payload?.userId,
        [SENDER]: senderTypes.PATIENT,
        ...(permissionType && { [PERMISSIONS_TYPE]: permissionType }),
        [CALL_ID]: selectVideoSession(store.getState()).callId,
      });
      // Otherwise the call could ring again, or another replace it, until the signal comes back from the session.
      if (signal === signals.ACCEPTED_CALL) currentCall?.answer();
      if (signal === signals.ENDED_CALL || signal === signals.DECLINED_PERMISSION) currentCall?.end();
    }
    return next(action);
  };

const idOf = (value: unknown): Id => text(value) ?? number(value) ?? null;

/** Turns events of the session into actions. */
export function attachEventListeners(store: Store, client: VideoClient): void {
  const { dispatch, getState } = store;

  function onCalling(data: Record<string, unknown>) {
    const callId = idOf(data.callId);
    if (!currentCall || currentCall.callId !== callId) {
      // A new call must not interrupt a consultation.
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

  /** Handles signals from this device and from the member's other devices. */
  function onPatientSignal(type: string | undefined, from: string | undefined, callId: Id) {
    if (type !== signals.ACCEPTED_CALL && type !== signals.ENDED_CALL) return;
    // The signal may belong to the previous call.
    if (!currentCall || (callId !== null && callId !== currentCall.callId)) return;
    const isAccept = type === signals.ACCEPTED_CALL;
    if (from !== connectionId) {
      // If two devices accept at once, both receive the two signals in the same order, and the first one gets the call.
      if (!isAccept || !currentCall.isConfirmed) currentCall.handledByRemote();
    } else if (isAccept) {
      currentCall.isConfirmed = true;
      currentCall.answer();
    } else currentCall.end();
  }

  function onSignalEventHandler(event: VideoEvents['signal']) {
    try {
      const { type, data, from } = event;
      const content = JSON.parse(data as string);
      if (content.sender === senderTypes.CARE_PLATFORM) onPlatformSignal(type, content);
      if (content.sender === senderTypes.PATIENT) {
        if (!from) throw new Error('A signal of the member has no connection');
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
    // The last stream of a previous call may end while the next call rings. That must not end the new call.
    if (currentCall?.answered && selectVideoSession(getState()).streams.length === 0) currentCall.end();
  }

  /** The counts start with the stream, so only the difference to the last measurement shows the current quality. */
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
