import { CommonActions } from '@react-navigation/native';
import { act } from 'react';
import { dismissCall, keepOnTop, showCall } from '../../Navigation/callOnTop';
import { getCurrentRouteName, navigate, navigationRef, pop, reset } from '../../Navigation/navigation';
import { drawStack } from '../../Navigation/testStack';
import { alert } from '../../Platform/alert';
import { device } from '../../Platform/device';
import type { PermissionStatus } from '../../Platform/permissions.types';
import { videoDevices } from '../../Platform/video/devices';
import { openScreens, standAt } from '../../Session/testScreens';
import { startSession } from '../../Store/testing';
import { incomingCall, patientAcceptedCall } from './call';

jest.mock('../../Platform/alert', () => ({ alert: jest.fn(), setAlertsAside: () => () => {} }));
jest.mock('../../Platform/video/devices', () => ({
  videoDevices: { check: jest.fn(), request: jest.fn(), release: jest.fn() },
}));

const Empty = () => null;
const names = [
  'welcome',
  'newProfile',
  'tabbar',
  'account',
  'applock',
  'mandatoryMFAScreen',
  'incomingCall',
  'videoCall',
];
beforeAll(() => drawStack(Object.fromEntries(names.map((name) => [name, Empty])), keepOnTop));
beforeEach(() => {
  jest.clearAllMocks();
  act(dismissCall);
});

const helene = { id: 'u1', app_id: '501', first_name: 'Hélène', nickname: 'Hélène' };
const known = {
  login: { accessToken: 'token' },
  patient: { profile: { id: '7001' } },
  history: { practitioners: { u1: helene } },
  videoSession: { callId: 'call', practitionerId: 501 },
};
const told = ({ actions: all }: ReturnType<typeof startSession>) => all.map(({ type }) => type.split('/')[1]);

test.each<[string, string[], string[], rings: boolean]>([
  ['over any screen', ['tabbar', 'account'], ['tabbar', 'account', 'incomingCall'], true],
  ['only after sign-in and sign-up are complete', ['newProfile'], ['newProfile'], false],
  ['not over the app lock', ['tabbar', 'applock'], ['tabbar', 'applock'], false],
])('a call rings %s', async (_, from, to, rings) => {
  standAt(...from);
  const session = startSession(known);
  await act(() => session.run(incomingCall));
  await act(() => session.run(incomingCall));
  expect(openScreens()).toEqual(to);
  expect(told(session)).toEqual(rings ? ['patientRinging'] : []);
  if (rings) expect(navigationRef.getCurrentRoute()?.params).toEqual({ caller: helene });
});

/** Goes back like a screen that closes itself. */
function closeItself(name: string) {
  const source = navigationRef.getRootState()?.routes.find((route) => route.name === name)?.key;
  navigationRef.dispatch({ ...CommonActions.goBack(), source });
}

test.each<[string, () => void, string[]]>([
  ['going back', () => pop(), ['tabbar', 'account', 'videoCall']],
  ['a screen below closes itself', () => closeItself('account'), ['tabbar', 'videoCall']],
  ['a tap on a banner', () => navigate('account'), ['tabbar', 'account', 'videoCall']],
  ['the app finishes starting', () => reset({ index: 0, routes: [{ name: 'tabbar' }] }), ['tabbar', 'videoCall']],
  ['the app lock', () => navigate('applock'), ['tabbar', 'account', 'videoCall', 'applock']],
  ['a sign-out', () => reset({ index: 0, routes: [{ name: 'welcome' }] }), ['welcome']],
  ['the call ends', dismissCall, ['tabbar', 'account']],
])('the open screens during a call, after %s', (_, happens, screens) => {
  standAt('tabbar', 'account');
  act(() => showCall('incomingCall', {}));
  act(() => showCall('videoCall', {}));
  act(happens);
  expect(openScreens()).toEqual(screens);
});

type Answers = { camera: PermissionStatus; microphone: PermissionStatus; bluetooth?: PermissionStatus };

async function accept(states: Answers, answers: Partial<Answers> = {}, meanwhile = () => {}) {
  jest.mocked(videoDevices.check).mockImplementation(async (name) => states[name as keyof Answers] ?? null);
  jest.mocked(videoDevices.request).mockImplementation(async (name) => {
    act(meanwhile);
    return answers[name as keyof Answers] ?? null;
  });
  standAt('tabbar');
  act(() => showCall('incomingCall', {}));
  const session = startSession(known);
  await act(() => session.run(patientAcceptedCall));
  return told(session).map((type) => type?.replace('patient', ''));
}

const granted = { camera: 'granted', microphone: 'granted' } as const;
const unasked = { camera: 'denied', microphone: 'denied' } as const;
const ofCamera = ['AskingVideoPermission', 'AcceptedVideoPermission'];
const ofBoth = [...ofCamera, 'AskingAudioPermission', 'AcceptedAudioPermission'];

test.each<[string, Answers, Partial<Answers>, string[], string]>([
  ['has allowed both before', granted, {}, [], 'videoCall'],
  ['allows both now', unasked, granted, ofBoth, 'videoCall'],
  ['has no microphone', unasked, { camera: 'granted', microphone: 'unavailable' }, ofBoth, 'videoCall'],
  ['has no camera', unasked, { camera: 'unavailable' }, ['AskingVideoPermission', 'DeclinedVideoPermission'], 'tabbar'],
  [
    'blocks the microphone',
    unasked,
    { camera: 'granted', microphone: 'blocked' },
    [...ofCamera, 'AskingAudioPermission', 'DeclinedAudioPermission'],
    'tabbar',
  ],
])('a member accepts a call on a device that %s', async (_, states, answers, signals, screen) => {
  expect(await accept(states, answers)).toEqual(signals);
  expect(getCurrentRouteName()).toBe(screen);
  expect(jest.mocked(alert).mock.calls.length).toBe(screen === 'tabbar' ? 1 : 0);
});

test.each<[string, () => void, string]>([
  ['ends', dismissCall, 'tabbar'],
  ['is replaced by the next one', () => (dismissCall(), showCall('incomingCall', {})), 'incomingCall'],
])('a call that %s while the phone asks for the camera doesn’t open', async (_, happens, screen) => {
  expect(await accept(unasked, granted, happens)).toEqual(['AskingVideoPermission']);
  expect(getCurrentRouteName()).toBe(screen);
});

test.each<[number, PermissionStatus, asked: number]>([
  [30, 'denied', 0],
  [31, 'denied', 1],
  [31, 'blocked', 0],
])('on Android %i with Bluetooth %s, the app asks %i times, and the call opens', async (version, bluetooth, asked) => {
  Object.assign(device, { platform: 'android', systemVersion: String(version) });
  jest.mocked(alert).mockImplementation((_title, _message, buttons) => buttons?.[0]?.onPress?.());
  await accept({ ...granted, bluetooth }, { bluetooth: 'denied' });
  expect(videoDevices.request).toHaveBeenCalledTimes(asked);
  expect(alert).toHaveBeenCalledTimes(asked);
  expect(getCurrentRouteName()).toBe('videoCall');
});
