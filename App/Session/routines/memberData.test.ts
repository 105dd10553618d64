import { AppSessionTypes } from '../../Core/state/appSession';
import { playServices, startSession } from '../../Store/testing';
import {
  fetchPatientProfile,
  fetchPenwickV2User,
  fetchPenwickV2UserEligibilities,
  fetchUserInfo,
  needPatientProfile,
  needUserInfo,
  orLater,
} from './memberData';

test('a record that was waited for longer than the token lasts is asked for with a new one', async () => {
  const requests = playServices(() => ({ body: { data: { id: 'm1' } } }));
  const { run } = startSession({ login: { accessToken: 'old', refreshToken: 'r1', tokenExpiration: 0 } });
  await run(needPatientProfile);
  expect(requests.map(({ line }) => line.split('/').at(-1))).toEqual(['token', 'me']);
});

test('what a member has taken back on another device goes here too', async () => {
  playServices(() => ({ body: { data: { id: 'm1', pronouns: null, picture: null } } }));
  const profile = { id: 'm1', pronouns: 'she/her', picture: 'https://store.example/maya.jpg' };
  const { run, getState } = startSession({ login: { accessToken: 'token' }, patient: { profile } });
  await run(fetchPatientProfile);
  expect(getState().patient.profile).toMatchObject({ id: 'm1', pronouns: undefined, picture: undefined });
});

test.each([
  ['an outage', [503, 200], true],
  ['a crowd at the provider', [429, 200], true],
  ['a refusal', [401], undefined],
])('whether an address is verified is not concluded from %s', async (_, statuses, email_verified) => {
  jest.useFakeTimers();
  const answers = [...statuses];
  playServices(() => ({ status: answers.shift(), body: { email_verified: true } }));
  const login = { accessToken: 'token', tokenExpiration: Number.MAX_SAFE_INTEGER };
  const { run, getState } = startSession({ login, appSession: { isConnected: true } });
  const known = run(needUserInfo);
  await jest.advanceTimersByTimeAsync(2000);
  await known;
  expect(getState().patient.userInfo?.email_verified).toBe(email_verified);
  expect(answers).toEqual([]);
  jest.useRealTimers();
});

test('a bad line takes nothing away that is known of the second factor', async () => {
  playServices(() => ({ status: 503 }));
  const userInfo = { email_verified: true, user_metadata: { mfa_enabled: true } };
  const { run, getState } = startSession({ login: { accessToken: 'token' }, patient: { userInfo } });
  await run(fetchUserInfo);
  expect(getState().patient.userInfo).toEqual(userInfo);
});

describe('what the member service has to say', () => {
  const member = {
    login: { accessToken: 'token', tokenExpiration: Number.MAX_SAFE_INTEGER },
    patient: { profile: { id: 'm1' } },
    appSession: { isConnected: true },
  };
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test.each([
    ['what a member may use', fetchPenwickV2User, {}],
    ['who covers a member', fetchPenwickV2UserEligibilities, []],
  ])('%s is asked for until it is known, and at once when the member is back', async (_, ask, data) => {
    let isOut = true;
    const requests = playServices(() => (isOut ? { status: 503 } : { body: { data } }));
    const { run, dispatch } = startSession(member);
    await run(orLater, ask);
    await jest.advanceTimersByTimeAsync(3_600_000);
    expect(requests.length).toBeGreaterThan(100);

    isOut = false;
    requests.length = 0;
    dispatch(AppSessionTypes.setAppForegrounded());
    await jest.advanceTimersByTimeAsync(0);
    expect(requests).toHaveLength(1);
    await jest.advanceTimersByTimeAsync(3_600_000);
    expect(requests).toHaveLength(1);
  });

  test('a member whom it does not know has nothing there, and is not asked about again', async () => {
    const requests = playServices(() => ({ status: 404 }));
    const { run, getState } = startSession(member);
    await run(orLater, fetchPenwickV2User);
    await jest.advanceTimersByTimeAsync(3_600_000);
    expect(requests).toHaveLength(1);
    expect(getState().patient.profile).toMatchObject({ creditCard: null, eligibleServices: {} });
  });
});
