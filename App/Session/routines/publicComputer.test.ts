import { sliceKey } from '../../Config/storageKeys';
import { storage } from '../../Platform/storage';
import { playServices, startSession } from '../../Store/testing';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { LoginTypes } from '../state/login';
import { navigateWithPermission } from './gates';
import { addRememberedDevice, checkPublicComputer, watchActivity } from './publicComputer';

jest.mock('./gates', () => ({ navigateWithPermission: jest.fn(() => []) }));
jest.mock('../requestAlert', () => ({ handleNonRetryableRequestFailure: jest.fn(() => []) }));

const MINUTE = 60_000;
const now = 1_800_000_000_000;

beforeEach(() => {
  jest.useFakeTimers({ now });
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['public, left three hours ago', 'ANSWERED_YES', now - 180 * MINUTE, true],
  ['public, left three hours ago in this tab only', 'ANSWERED_YES', now - 180 * MINUTE, false, now - MINUTE],
  ['public, left a little later', 'ANSWERED_YES', now - 180 * MINUTE + 1, false],
  ['public, never used', 'ANSWERED_YES', null, false],
  ['private, left a day ago', 'ANSWERED_NO', now - 1440 * MINUTE, false],
] as const)(
  'a computer that is %s',
  async (_, publicComputer, lastActivity, isSignedOut, elsewhere: number | null = null) => {
    await storage.set(sliceKey('login'), JSON.stringify({ lastActivity: elsewhere }));
    const { run, actions } = startSession({ login: { accessToken: 'token', publicComputer, lastActivity } });
    await run(checkPublicComputer);
    expect(actions).toEqual(isSignedOut ? [LoginTypes.logout()] : []);
  },
);

test('on a public computer, the member’s input is recorded at most once a minute', async () => {
  const { run, dispatch, getState } = startSession({ login: { accessToken: 'token' } });
  const press = async (later: number) => {
    await jest.advanceTimersByTimeAsync(later);
    window.dispatchEvent(new Event('keydown'));
    return getState().login.lastActivity;
  };
  run(watchActivity);
  expect(await press(0)).toBeNull();
  dispatch(LoginTypes.submitPublicComputer({ publicComputer: 'ANSWERED_YES' }));
  expect(await press(5)).toBe(now + 5);
  expect(await press(MINUTE - 1)).toBe(now + 5);
  expect(await press(1)).toBe(now + 5 + MINUTE);
  // The computer was asleep, so another person may be using it now.
  jest.setSystemTime(now + 200 * MINUTE);
  await press(MINUTE);
  await press(1);
  expect(getState().login.accessToken).toBeNull();
});

test("a public computer does not keep showing a member's data", async () => {
  const login = { accessToken: 'token', publicComputer: 'ANSWERED_YES', lastActivity: now } as const;
  const { run, getState } = startSession({ login });
  run(watchActivity);
  await jest.advanceTimersByTimeAsync(181 * MINUTE);
  expect(getState().login.accessToken).toBeNull();
});

const login = { accessToken: 'token', deviceId: 'd1' };

test.each([
  ['is not to be remembered', false, 200, login, 0, 1],
  ['is to be remembered', true, 200, login, 1, 1],
  ['could not be remembered', true, 400, login, 1, 0],
  ['has no signed-in member any more', true, 200, { accessToken: null }, 0, 0],
])('the answer for a computer that %s', async (_, dontAskPublicComputer, status, member, sent, goesOn) => {
  const requests = playServices(() => ({ status }));
  const { run, dispatch, getState } = startSession({ login: member });
  const data = { publicComputer: 'ANSWERED_YES', dontAskPublicComputer } as const;
  const answer = dispatch(LoginTypes.submitPublicComputer(data));
  expect(getState().login.fetching).toBe(true);
  await run(addRememberedDevice, answer);
  expect(getState().login.fetching).toBe(false);
  expect(requests.map(({ body }) => body)).toEqual(Array(sent).fill({ device_id: 'd1', is_public: true }));
  expect(navigateWithPermission).toHaveBeenCalledTimes(goesOn);
  // Otherwise pressing the answer would seem to do nothing.
  expect(handleNonRetryableRequestFailure).toHaveBeenCalledTimes(status === 400 ? 1 : 0);
});

test('if the session ends while the computer is being remembered, the gates do not continue', async () => {
  const { run, dispatch } = startSession({ login });
  playServices(() => {
    dispatch(LoginTypes.sessionEnded());
    return {};
  });
  const data = { publicComputer: 'ANSWERED_NO', dontAskPublicComputer: true } as const;
  await run(addRememberedDevice, LoginTypes.submitPublicComputer(data));
  expect(navigateWithPermission).not.toHaveBeenCalled();
});
