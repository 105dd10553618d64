import { act } from 'react';
import { AuthClient } from '../../Services/authClient';
import { playServices, startSession } from '../../Store/testing';
import { openScreens, showScreens, standAt } from '../testScreens';
import { CLAIM_NAMESPACE } from '../tokenClaims';
import { login } from './signIn';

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
