import { act } from 'react';
import { AppSessionTypes } from '../../Core/state/appSession';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { biometrics } from '../../Platform/biometrics';
import { flags } from '../../Platform/flags';
import * as uptime from '../../Platform/uptime';
import { playServices, startSession } from '../../Store/testing';
import { LoginTypes } from '../state/login';
import { showScreens, standAt } from '../testScreens';
import { reconnect, returnToSession, setIsConnectedIfDisconnected } from './returning';

test('a member who returns without a network finds the app locked, and the session continues', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('no network'));
  jest.spyOn(biometrics, 'hasHardware').mockResolvedValue(true);
  jest.spyOn(biometrics, 'isEnrolled').mockResolvedValue(true);
  jest.spyOn(uptime, 'uptime').mockResolvedValue(100_000);
  await showScreens(['tabbar', 'applock']);
  standAt('tabbar');
  const { run, getState, actions } = startSession({
    login: { accessToken: 'token', refreshToken: 'r1' },
    app: { appLock: { isToggled: true } },
    appSession: { backgroundTimestamp: 0 },
  });
  await act(() => run(returnToSession));
  expect(getCurrentRouteName()).toBe('applock');
  expect(getState().login.accessToken).toBe('token');
  expect(actions.at(-1)?.type).toBe('START_REFRESH_AUTH_POLL');
});

test('a sign-out during the check of the app lock ends the return', async () => {
  const requests = playServices();
  jest.spyOn(flags, 'start').mockResolvedValue();
  const { run, dispatch } = startSession({ login: { accessToken: 'token' } });
  jest.spyOn(biometrics, 'hasHardware').mockImplementationOnce(async () => {
    dispatch(LoginTypes.sessionEnded());
    return true;
  });
  await run(returnToSession);
  expect(requests).toEqual([]);
});

test.each([
  ['in the app gets new tokens', true, 1],
  ['who has left the app does not count as active', false, 0],
])('when the network is back, a member %s', async (_, isActive, renewals) => {
  standAt('tabbar');
  const requests = playServices();
  await startSession({ login: { accessToken: 'token', tokenExpiration: 0 }, appSession: { isActive } }).run(reconnect);
  expect(requests.filter(({ line }) => line.endsWith('/oauth/token'))).toHaveLength(renewals);
});

test.each([
  [false, [AppSessionTypes.setIsConnected(true)]],
  [true, []],
])('an answer corrects the network state: %s', async (isConnected, expected) => {
  const { run, actions } = startSession({ appSession: { isConnected } });
  await run(setIsConnectedIfDisconnected);
  expect(actions).toEqual(expected);
});
