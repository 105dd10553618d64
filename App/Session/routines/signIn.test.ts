import { act } from 'react';
import { toast } from '../../Components/windows/toasts';
import { alert } from '../../Platform/alert';
import { signInBrowser } from '../../Platform/signInBrowser';
import { WINDOW_BLOCKED } from '../../Platform/signInBrowser.types';
import { AuthClient } from '../../Services/authClient';
import { playServices, startSession } from '../../Store/testing';
import { LoginTypes } from '../state/login';
import { openScreens, showScreens, standAt } from '../testScreens';
import { CLAIM_NAMESPACE } from '../tokenClaims';
import { login } from './signIn';

jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));

const tokenOf = (sub: string, claims = {}) => `x.${btoa(JSON.stringify({ sub, ...claims }))}.x`;

test("signing in on another member's phone leaves no way back to that member's screens", async () => {
  playServices();
  await showScreens(['welcome', 'tabbar', 'accountLinking']);
  standAt('tabbar');
  const accessToken = tokenOf('bob', { [`${CLAIM_NAMESPACE}sso`]: 'force-link' });
  jest.spyOn(AuthClient, 'authorize').mockResolvedValue({ accessToken, idToken: '', expiresIn: 3600 });
  const { run } = startSession({ login: { accessToken: tokenOf('ada') } });
  await act(() => run(login, { triggerStartupNav: true }));
  expect(openScreens()).toEqual(['welcome', 'accountLinking']);
});

test.each([
  ['without a network', false, undefined, 'Please check your internet connection and try again'],
  ['in a window that the member closes', true, 'The sign-in window was closed', undefined],
  ['that the provider refuses', true, 'user is blocked', 'Oops, something went wrong.'],
])('a sign-in %s explains the failure, unless the member has caused it', async (_, isConnected, problem, told) => {
  const tell = jest.spyOn(toast, 'show').mockReset().mockReturnValue();
  const open = jest.spyOn(AuthClient, 'authorize').mockReset().mockRejectedValue(new Error(problem));
  await startSession({ appSession: { isConnected } }).run(login, {});
  expect(open).toHaveBeenCalledTimes(isConnected ? 1 : 0);
  expect(tell.mock.calls.map(([{ text1 }]) => text1)).toEqual(told ? [told] : []);
});

test('a session that continues after the sign-in page was closed keeps renewing its tokens', async () => {
  jest.spyOn(AuthClient, 'authorize').mockRejectedValue(new Error('The window was closed'));
  const { run, actions } = startSession({ login: { accessToken: tokenOf('ada') } });
  await run(login, { saveSecondaryAccessToken: true });
  expect(actions.at(-1)).toEqual(LoginTypes.startRefreshAuthPoll());
});

test.each([
  ['the last one is too old', true, 0],
  ['the browser has blocked the page', false, 1],
])('if %s, the app asks for another press before it tells the member to allow windows', async (_, isOld, opened) => {
  jest.spyOn(signInBrowser, 'needsPress').mockReturnValue(isOld);
  const tell = jest.spyOn(toast, 'show').mockReset().mockReturnValue();
  const open = jest.spyOn(AuthClient, 'authorize').mockReset().mockRejectedValue(new Error(WINDOW_BLOCKED));
  const ended = startSession().run(login, {});
  await new Promise((resolve) => setTimeout(resolve));
  expect(open).toHaveBeenCalledTimes(opened);
  expect(tell).not.toHaveBeenCalled();
  jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.();
  await ended;
  expect(open).toHaveBeenCalledTimes(opened + 1);
  expect(tell.mock.lastCall?.[0].text1).toContain('blocked the sign-in window');
});
