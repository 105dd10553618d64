import { playServices, startSession } from '../../Store/testing';
import { fetchPatientProfile, needPatientProfile, needUserInfo } from './memberData';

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
