import { act } from 'react';
import { alert } from '../../Platform/alert';
import { signInBrowser } from '../../Platform/signInBrowser';
import { AuthClient } from '../../Services/authClient';
import { playServices, startSession } from '../../Store/testing';
import { openScreens, showScreens, standAt } from '../testScreens';
import { CLAIM_NAMESPACE } from '../tokenClaims';
import { login } from './signIn';

jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));

const tokenOf = (sub: string, claims = {}) => `x.${btoa(JSON.stringify({ sub, ...claims }))}.x`;

test('who signs in on the phone of somebody else finds no way back into their home', async () => {
  playServices();
  await showScreens(['welcome', 'tabbar', 'accountLinking']);
  standAt('tabbar');
  const accessToken = tokenOf('bob', { [`${CLAIM_NAMESPACE}sso`]: 'force-link' });
  jest.spyOn(AuthClient, 'authorize').mockResolvedValue({ accessToken, idToken: '', expiresIn: 3600 });
  const { run } = startSession({ login: { accessToken: tokenOf('ada') } });
  await act(() => run(login, { triggerStartupNav: true }));
  expect(openScreens()).toEqual(['welcome', 'accountLinking']);
});

test('a browser that would block the sign-in page, since the last press is too long ago, gets another one', async () => {
  jest.spyOn(signInBrowser, 'needsPress').mockReturnValue(true);
  const page = jest.spyOn(AuthClient, 'authorize').mockRejectedValue(new Error('The window was closed'));
  page.mockClear();
  const ended = startSession().run(login, {});
  await new Promise((resolve) => setTimeout(resolve));
  expect(page).not.toHaveBeenCalled();
  jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.();
  await ended;
  expect(page).toHaveBeenCalledTimes(1);
});
