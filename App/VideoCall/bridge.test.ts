import type { UnknownAction } from '@reduxjs/toolkit';
import { errors } from '../Platform/errors';
import type { VideoClient, VideoEvent, VideoEvents } from '../Platform/video/client.types';
import { startSession } from '../Store/testing';
import { attachEventListeners, createMiddleware } from './bridge';
import { videoSessionActions as actions, selectVideoSession } from './state/videoSession';

jest.mock('../Platform/errors', () => ({ errors: { captureException: jest.fn() } }));

const handlers = new Map<VideoEvent, (event: never) => void>();
const sent: unknown[] = [];
const client = {
  on: (name: VideoEvent, handler: (event: never) => void) => void handlers.set(name, handler),
  createSession: (...credentials: string[]) => sent.push(credentials),
  sendSignal: (type: string, data: object) => sent.push([type, JSON.stringify(data)]),
  disconnect: () => sent.push('left'),
} as unknown as VideoClient;

const hear = <Name extends VideoEvent>(name: Name, event: VideoEvents[Name]) => handlers.get(name)?.(event as never);
const signal = (type: string, data: object, connectionId = 'care team') =>
  hear('signal', { type, data: JSON.stringify(data), from: { connectionId } });

let session: ReturnType<typeof startSession>;
let dispatch: (action: UnknownAction) => void;
let calls = 0;
let callId: string;

const platform = (type: string, more = {}) => signal(type, { sender: 'care-platform', ...more });
const ring = (id = callId) => platform('calling', { callId: id, userId: 501, episodeId: 'ep1', room: 7 });
const member = (type: string, from: string) => signal(type, { sender: 'patient', userId: '7001', callId }, from);
const state = () => selectVideoSession(session.getState());
const types = () => session.actions.map(({ type }) => type.replace('videoSession/', ''));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  session = startSession();
  const store = session as never;
  attachEventListeners(store, client);
  dispatch = createMiddleware(client)(store)(session.dispatch as never) as never;
  calls += 1;
  callId = `call ${calls}`;
  hear('sessionConnected', { connection: { connectionId: 'here' } });
  session.actions.length = 0;
  sent.length = 0;
});
afterEach(() => {
  platform('endedCall');
});

test('the member’s actions are sent to the care team as signals that name the call', () => {
  dispatch(actions.connectToSession({ apiKey: 'key', sessionId: 'session', token: 'token' }));
  dispatch(actions.patientRinging({ userId: '7001' }));
  ring();
  dispatch(actions.patientAskingVideoPermission({ userId: '7001' }));
  dispatch(actions.disconnectFromSession());
  expect(sent).toEqual([
    ['key', 'session', 'token'],
    ['ringing', '{"userId":"7001","sender":"patient","callId":null}'],
    ['askingForPermission', `{"userId":"7001","sender":"patient","permissionType":"video","callId":"${callId}"}`],
    'left',
  ]);
});

test('a call stops ringing after five seconds without a signal, and can ring again', () => {
  ring();
  jest.advanceTimersByTime(4000);
  ring();
  jest.advanceTimersByTime(4999);
  expect(state()).toMatchObject({ callId, practitionerId: 501, episodeId: 'ep1' });
  jest.advanceTimersByTime(1);
  expect(state().callId).toBeNull();
  ring();
  expect(types()).toEqual(['platformCalling', 'platformCalling', 'callingTimedOut', 'platformCalling']);
});

const accept = () => {
  dispatch(actions.patientAcceptedCall({ userId: '7001' }));
  member('acceptedCall', 'here');
};
const stream = { streamId: 's1', name: 'care-platform', hasAudio: true, hasVideo: true };
const consult = () => {
  accept();
  hear('streamCreated', stream);
};

test.each<[string, () => void, isHeard: boolean]>([
  ['while the first one still rings', () => {}, true],
  ['while the member answers', () => dispatch(actions.patientAcceptedCall({ userId: '7001' })), false],
  ['during a consultation', consult, false],
  ['after the care team has hung up', () => (consult(), platform('endedCall')), true],
  ['after the member has hung up', () => (consult(), dispatch(actions.patientEndedCall({ userId: '7001' }))), true],
  ['after the stream is gone', () => (consult(), hear('streamDestroyed', stream)), true],
  ['after the connection was lost', () => (consult(), hear('sessionDisconnected', undefined)), true],
  ['after the camera was refused', () => (accept(), dispatch(actions.patientDeclinedVideoPermission({}))), true],
])('whether a second call rings %s', (_, happens, isHeard) => {
  ring();
  happens();
  ring('second');
  expect(state().callId === 'second').toBe(isHeard);
  jest.advanceTimersByTime(6000);
  expect(types().includes('callingTimedOut')).toBe(isHeard);
});

test.each<[string, () => void, rings: boolean]>([
  ['that was answered here', accept, false],
  ['that was declined here, before the care team knows', () => dispatch(actions.patientEndedCall({})), false],
  ['that was answered on another device', () => member('acceptedCall', 'tablet'), false],
  ['whose answer got lost with the connection', () => (dispatch(actions.patientAcceptedCall({})), lose()), true],
  ['that was answered before the connection was lost', () => (accept(), lose()), false],
])('whether a call %s rings again', (_, happens, rings) => {
  ring();
  happens();
  session.actions.length = 0;
  ring();
  expect(types().includes('platformCalling')).toBe(rings);
});
const lose = () => hear('sessionDisconnected', undefined);

test('when two devices accept a call at once, the one whose signal arrives first gets it', () => {
  ring();
  accept();
  member('acceptedCall', 'tablet');
  expect(types()).not.toContain('handledByRemote');
  member('endedCall', 'tablet');
  expect(types()).toContain('handledByRemote');
});

test('malformed signals are reported, and the next ones still work', () => {
  for (const data of ['no JSON', 'null', undefined]) hear('signal', { type: 'calling', data, from: null });
  hear('signal', { type: 'endedCall', data: '{"sender":"patient"}', from: null });
  expect(types()).toEqual(Array(4).fill('malformedSignal'));
  expect(errors.captureException).toHaveBeenCalledTimes(4);
  platform('constructor');
  platform('mutedAudio');
  expect(types().slice(4)).toEqual(['unhandledSignal', 'platformMutedAudio']);
});

test('connection quality is measured from the packets sent since the last loss', () => {
  const measure = (sent: number, lost: number) =>
    hear('publisherStatsUpdate', {
      audioPacketsSent: sent / 2,
      videoPacketsSent: sent / 2,
      audioPacketsLost: 0,
      videoPacketsLost: lost,
    });
  const seen = [
    [1000, 24],
    [2000, 49],
    [3000, 49],
    [4000, 149],
    [5000, 150],
  ].map(([sent = 0, lost = 0]) => {
    measure(sent, lost);
    return state().publisherStats.currentLossStatus;
  });
  // The fourth result covers two thousand packets, since the third measurement had no new loss.
  expect(seen).toEqual(['OKAY', 'WARNING', 'WARNING', 'CRITICAL', 'OKAY']);
  expect(state().publisherStats).toMatchObject({ numPacketLossEvents: 3, highestLossPercent: 5 });
  dispatch(actions.resetPublisherStats());
  expect(state().publisherStats).toMatchObject({
    numPacketLossEvents: 3,
    highestLossPercent: 5,
    totalPacketsSent: 0,
    currentLossStatus: 'OKAY',
  });
});

test('a changed stream keeps its place, and only streams of the care team count', () => {
  hear('streamCreated', stream);
  hear('streamCreated', { ...stream, streamId: 's2' });
  hear('streamCreated', { ...stream, streamId: 'own', name: 'patient' });
  hear('streamCreated', { ...stream, hasVideo: false });
  expect(state().streams.map(({ streamId, hasVideo }) => [streamId, hasVideo])).toEqual([
    ['s1', false],
    ['s2', true],
  ]);
});
