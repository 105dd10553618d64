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

test('if the token expires while the app waits for the record, the record is requested with a new one', async () => {
  const requests = playServices(() => ({ body: { data: { id: 'm1' } } }));
  const { run } = startSession({ login: { accessToken: 'old', refreshToken: 'r1', tokenExpiration: 0 } });
  await run(needPatientProfile);
  expect(requests.map(({ line }) => line.split('/').at(-1))).toEqual(['token', 'me']);
});

test('data that the member has removed on another device is removed here, too', async () => {
  playServices(() => ({ body: { data: { id: 'm1', pronouns: null, picture: null } } }));
  const profile = { id: 'm1', pronouns: 'she/her', picture: 'https://store.example/maya.jpg' };
  const { run, getState } = startSession({ login: { accessToken: 'token' }, patient: { profile } });
  await run(fetchPatientProfile);
  expect(getState().patient.profile).toMatchObject({ id: 'm1', pronouns: undefined, picture: undefined });
});

test.each([
  ['an outage', [503, 200], true],
  ['an overloaded provider', [429, 200], true],
  ['a refusal', [401], undefined],
])('the app does not conclude from %s whether an address is verified', async (_, statuses, email_verified) => {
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

test('after a network problem, the state of the second factor is kept', async () => {
  playServices(() => ({ status: 503 }));
  const userInfo = { email_verified: true, user_metadata: { mfa_enabled: true } };
  const { run, getState } = startSession({ login: { accessToken: 'token' }, patient: { userInfo } });
  await run(fetchUserInfo);
  expect(getState().patient.userInfo).toEqual(userInfo);
});

describe('data from the member service', () => {
  const member = {
    login: { accessToken: 'token', tokenExpiration: Number.MAX_SAFE_INTEGER },
    patient: { profile: { id: 'm1' } },
    appSession: { isConnected: true },
  };
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test.each([
    ['the list of services', fetchPenwickV2User, {}],
    ['the coverage', fetchPenwickV2UserEligibilities, []],
  ])('%s is requested until the service answers, and at once when the member returns', async (_, ask, data) => {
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

  test('if the service does not know the member, there is no data and no second request', async () => {
    const requests = playServices(() => ({ status: 404 }));
    const { run, getState } = startSession(member);
    await run(orLater, fetchPenwickV2User);
    await jest.advanceTimersByTimeAsync(3_600_000);
    expect(requests).toHaveLength(1);
    expect(getState().patient.profile).toMatchObject({ creditCard: null, eligibleServices: {} });
  });
});
