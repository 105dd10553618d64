import { configureStore, createDynamicMiddleware } from '@reduxjs/toolkit';
import { act, type ComponentType } from 'react';
import createSagaMiddleware from 'redux-saga';
import { findCallScreen, keepOnTop } from '../App/Navigation/callOnTop';
import { getCurrentRouteName, navigate, navigationRef, reset } from '../App/Navigation/navigation';
import { drawStack } from '../App/Navigation/testStack';
import type { VideoFrame } from '../App/Platform/video/ownServer';
import { unlock } from '../App/Session/locks';
import { LoginTypes } from '../App/Session/state/login';
import { PatientTypes } from '../App/Session/state/patient';
import { joinFeatures } from '../App/Store/joinFeatures';
import { rootReducer } from '../App/Store/rootReducer';
import { playServices } from '../App/Store/testing';
import { videoCall } from '../App/VideoCall/feature';
import IncomingCallScreen from '../App/VideoCall/IncomingCallScreen';
import { VideoSessionTypes } from '../App/VideoCall/state/videoSession';
import VideoCallScreen from '../App/VideoCall/VideoCallScreen';
import { dice } from './stormyNetwork';

// Uses the browser's version, which opens the camera early and could forget to close it.
jest.mock('../App/Platform/video/devices', () => jest.requireActual('../App/Platform/video/devices.web.ts'));

jest.mock('../App/Platform/alert', () => ({ alert() {}, setAlertsAside: () => () => {} }));

const DELAY_MILLISECONDS = 40;
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

/** The member's camera and microphone, and the browser's open questions about access to them. */
const tracks: { kind: string; readyState: string; stop(): void; getSettings(): object }[] = [];
let questions: { allow(): void; refuse(): void }[] = [];

function open(kind: string) {
  const track = {
    kind,
    readyState: 'live',
    stop() {
      track.readyState = 'ended';
    },
    getSettings: () => ({}),
  };
  tracks.push(track);
  return track;
}

const getUserMedia = () =>
  new Promise((resolve, reject) => {
    questions.push({
      allow() {
        const own = [open('video'), open('audio')];
        const of = (kind?: string) => () => own.filter((track) => !kind || track.kind === kind);
        resolve({ getTracks: of(), getVideoTracks: of('video'), getAudioTracks: of('audio') });
      },
      refuse: () => reject(Object.assign(new Error('Refused'), { name: 'NotAllowedError' })),
    });
  });

type Call = { id: string; rangAt: number; isOurs: boolean; isOver: boolean };

/** Simulates the care team and the video service. All messages arrive with a delay. */
class CareTeam {
  static line: CareTeam | undefined;
  static calls: Call[] = [];
  readyState = 1;
  isReady = false;
  onopen = () => {};
  onmessage = (_: { data: string }) => {};
  onclose = () => {};

  constructor() {
    CareTeam.line = this;
    setTimeout(() => this.onopen(), DELAY_MILLISECONDS);
  }
  tell(frame: VideoFrame) {
    setTimeout(() => this.readyState === 1 && this.onmessage({ data: JSON.stringify(frame) }), DELAY_MILLISECONDS);
  }
  say(type: string, data: object, connectionId = 'care-team') {
    this.tell({ event: 'signal', type, data: JSON.stringify(data), from: { connectionId } });
  }
  send(text: string) {
    const { op, type, data } = JSON.parse(text);
    if (op === 'connect') {
      this.tell({ event: 'sessionConnected', connection: { connectionId: 'this device' } });
      this.isReady = true;
    }
    if (op !== 'signal') return;
    this.tell({ event: 'signal', type, data, from: { connectionId: 'this device' } });
    const call = CareTeam.calls.find(({ id }) => id === JSON.parse(data).callId);
    if (type === 'acceptedCall' && call && !call.isOver) {
      call.isOurs = true;
      this.tell({ event: 'streamCreated', stream: this.streamOf(call) });
    }
    if ((type === 'endedCall' || type === 'declinedPermission') && call) this.end(call);
  }
  streamOf = ({ id }: Call) => ({ streamId: id, name: 'care-platform', hasAudio: true, hasVideo: true });
  end(call: Call) {
    if (call.isOurs && !call.isOver) this.tell({ event: 'streamDestroyed', stream: this.streamOf(call) });
    call.isOver = true;
  }
  close() {
    this.readyState = 3;
    this.isReady = false;
    for (const call of CareTeam.calls) call.isOver ||= call.isOurs;
    setTimeout(() => this.onclose(), 0);
  }
}

Object.assign(globalThis, { WebSocket: Object.assign(CareTeam, { OPEN: 1 }) });
Object.defineProperty(navigator, 'mediaDevices', { value: { getUserMedia } });

const routines = createSagaMiddleware({ onError: () => {} });
const fromFeatures = createDynamicMiddleware();
const store = configureStore({
  reducer: rootReducer,
  middleware: (standard) => standard({ serializableCheck: false }).concat(routines, fromFeatures.middleware),
});

const Empty = () => null;
const screens = { tabbar: Empty, welcome: Empty, account: Empty, applock: Empty };

beforeAll(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.spyOn(console, 'warn').mockImplementation();
  playServices(() => ({ body: { data: { api_key: 'key', session_id: 'session', token: 'token' } } }));
  joinFeatures([videoCall], { store, addMiddleware: fromFeatures.addMiddleware, run: routines.run });
  await drawStack(
    { ...screens, incomingCall: IncomingCallScreen as ComponentType, videoCall: VideoCallScreen },
    keepOnTop,
    store,
  );
});

async function signIn() {
  const tokens = { idToken: null, refreshToken: null, tokenExpiration: Date.now() + 1e9, customClaims: {} };
  await act(async () => {
    store.dispatch(LoginTypes.loginSuccess({ accessToken: 'token', ...tokens }));
    store.dispatch(PatientTypes.patientProfileFetchSuccess({ id: '7001' }));
    reset({ index: 0, routes: [{ name: 'tabbar' }] });
    store.dispatch(VideoSessionTypes.connectToOpentok());
  });
}

async function signOut() {
  await act(async () => {
    store.dispatch(LoginTypes.logout());
    store.dispatch(LoginTypes.sessionEnded());
    reset({ index: 0, routes: [{ name: 'welcome' }] });
  });
}

/** Members can't press elements below another screen. */
const isCovered = (element: HTMLElement | null): boolean =>
  element !== null && (element.inert || isCovered(element.parentElement));

const isLive = () => tracks.some(({ readyState }) => readyState === 'live');

/** How often a call was connected. Without any, the test would prove little. */
let consults = 0;
afterAll(() => expect(consults).toBeGreaterThan(0));

const seeds: readonly number[] = process.env.CALL_SEEDS?.split(',').map(Number) ?? [1, 2];

test.each(seeds.map((seed) => [seed] as const))(
  'in any order of events, the camera is on only during calls, and each call has its screen (seed %i)',
  async (seed: number) => {
    const { upTo, pick } = dice(seed);
    CareTeam.calls = [];
    questions = [];
    await signIn();
    await pass(6000);

    const press = (selector: string) => async () => {
      const button = document.querySelector<HTMLElement>(selector);
      if (button && !isCovered(button)) await act(async () => button.click());
    };
    function ring() {
      let call = CareTeam.calls.at(-1);
      if (!call || call.isOver || call.isOurs) {
        call = { id: `call ${CareTeam.calls.length}`, rangAt: 0, isOurs: false, isOver: false };
        CareTeam.calls.push(call);
      }
      call.rangAt = Date.now();
      CareTeam.line?.say('calling', { callId: call.id, userId: '501', episodeId: 'ep1', sender: 'care-platform' });
    }
    function hangUp() {
      const call = CareTeam.calls.findLast(({ isOver }) => !isOver);
      if (!call) return;
      CareTeam.line?.say('endedCall', { sender: 'care-platform' });
      for (const one of CareTeam.calls) CareTeam.line?.end(one);
    }
    const elsewhere = (type: string) => () => {
      const call = CareTeam.calls.findLast(({ isOver }) => !isOver);
      if (!call || (call.isOurs && type === 'acceptedCall')) return;
      CareTeam.line?.say(type, { sender: 'patient', callId: call.id }, 'the tablet');
      CareTeam.line?.end(call);
    };
    /** Only phones have a lock. On phones, the camera is never on before a call, so this waits until it is off. */
    async function lock() {
      await pass(1);
      if (!isLive() && questions.length === 0) act(() => navigate('applock'));
    }
    const answer = (how: 'allow' | 'refuse') => () => act(async () => questions.shift()?.[how]());
    const steps: [times: number, happens: () => unknown][] = [
      [30, ring],
      [20, press('[data-testid=accept-call]')],
      [20, answer('allow')],
      [3, answer('refuse')],
      [3, press('[data-testid=decline-call]')],
      [4, press('[aria-label="Hang up"]')],
      [4, hangUp],
      [2, elsewhere('acceptedCall')],
      [2, elsewhere('endedCall')],
      [3, () => CareTeam.line?.close()],
      [4, () => act(() => navigationRef.canGoBack() && navigationRef.goBack())],
      [4, () => act(() => navigate('account'))],
      [3, () => act(() => reset({ index: 0, routes: [{ name: 'tabbar' }] }))],
      [3, lock],
      [6, () => act(unlock)],
      [2, async () => (await signOut(), await pass(upTo(100)), signIn())],
      [8, () => pass(upTo(7000))],
    ];
    const mixed = steps.flatMap(([times, happens]) => Array<typeof happens>(times).fill(happens));

    for (let count = 0; count < 250; count += 1) {
      const happens = pick(mixed);
      const isReachable = CareTeam.line?.isReady && getCurrentRouteName() !== 'applock';
      await happens();
      await pass(upTo(3) * DELAY_MILLISECONDS);
      const where = `after step ${count}: ${happens}`;
      if (isLive() && !['incomingCall', 'videoCall'].includes(getCurrentRouteName() ?? '')) {
        throw new Error(`The camera is on at ${getCurrentRouteName()}, ${where}`);
      }
      if (upTo(2) > 0) continue;
      // Wait until all messages have arrived.
      await pass(4 * DELAY_MILLISECONDS);
      const isConnected = CareTeam.calls.some(({ isOurs, isOver }) => isOurs && !isOver);
      const rings = CareTeam.calls.some(({ isOver, rangAt }) => !isOver && Date.now() - rangAt < 5500);
      if (isConnected && !findCallScreen()) throw new Error(`A call continues without its screen, ${where}`);
      if (findCallScreen() && !isConnected && !rings) throw new Error(`A call screen is open without a call, ${where}`);
      if (happens === ring && isReachable && !findCallScreen()) throw new Error(`The call doesn't ring, ${where}`);
      if (isConnected && isLive()) consults += 1;
    }
    await signOut();
    await pass(6000);
    for (const question of questions) question.allow();
    await pass(100);
    expect(isLive()).toBe(false);
  },
  60_000,
);
