import { act } from 'react';
import { AppSessionTypes } from '../../Core/state/appSession';
import type { Routine } from '../../Store/effects';
import { playServices, startSession } from '../../Store/testing';
import { LoginTypes } from '../state/login';
import { showScreens, standAt } from '../testScreens';
import { requestEmailVerificationResend, watchEmailVerificationCheckRequests } from './emailVerification';
import { alongside } from './sessionScope';
import { refreshAuth } from './tokens';

jest.mock('./tokens', () => ({ ...jest.requireActual('./tokens'), refreshAuth: jest.fn(() => []) }));

const ask = LoginTypes.requestEmailVerificationCheck();
const comeBack = AppSessionTypes.setAppForegrounded();
const enter = jest.fn((): Routine => [] as never);

let isVerified: boolean;

/**
 * Starts with a member at the gate. Returns a function that dispatches an action and waits until nothing more happens.
 */
async function standAtGate(tokenExpiration = Date.now() + 3_600_000) {
  const requests = playServices(() => ({ body: { email_verified: isVerified } }));
  const session = startSession({ login: { accessToken: 'token', refreshToken: 'r1', tokenExpiration } });
  await session.run(alongside, watchEmailVerificationCheckRequests, enter);
  const does = (action: { type: string }) =>
    act(async () => {
      session.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve));
    });
  return { ...session, requests, does };
}

beforeAll(() => showScreens(['verifyEmail', 'tabbar']));
beforeEach(() => {
  jest.clearAllMocks();
  isVerified = false;
  standAt('verifyEmail');
});

test('the gate stays closed until the address is verified, and then opens once', async () => {
  const { does, requests, getState } = await standAtGate();
  await does(ask);
  expect(enter).not.toHaveBeenCalled();
  expect(getState().login.emailVerificationRunning).toBe(false);

  isVerified = true;
  await does(comeBack);
  await does(comeBack);
  await does(ask);
  expect(enter).toHaveBeenCalledTimes(1);
  expect(refreshAuth).toHaveBeenCalledTimes(1);
  expect(requests).toHaveLength(2);
});

describe('a check that the app has started itself becomes visible', () => {
  const shown = { emailVerificationRunning: true, emailVerificationCheckSilent: false };

  test('when the member asks for one in the meantime', async () => {
    const { does, getState } = await standAtGate();
    jest.mocked(fetch).mockReturnValueOnce(new Promise(() => {}));
    await does(comeBack);
    expect(getState().login.emailVerificationCheckSilent).toBe(true);
    await does(ask);
    expect(getState().login).toMatchObject(shown);
  });

  test("while the app loads the member's data", async () => {
    isVerified = true;
    enter.mockImplementationOnce(function* () {
      yield new Promise(() => {});
    });
    const { does, getState } = await standAtGate();
    await does(comeBack);
    expect(getState().login).toMatchObject(shown);
  });
});

test('a member who opens the e-mail a day later is checked with a new token', async () => {
  const { does, requests } = await standAtGate(Date.now() - 86_400_000);
  await does(comeBack);
  expect(requests.map(({ line }) => line.split('/').at(-1))).toEqual(['token', 'userinfo']);
});

test('a check that is delayed or fails does not stop later ones', async () => {
  isVerified = true;
  const { does, requests, getState } = await standAtGate();
  await does(LoginTypes.setEmailVerificationBlock(true));
  await does(comeBack);
  expect(requests).toHaveLength(0);
  jest.mocked(refreshAuth).mockImplementationOnce(() => {
    throw 'NETWORK_ERROR';
  });
  await does(LoginTypes.setEmailVerificationBlock(false));
  expect(requests).toHaveLength(1);
  expect(enter).not.toHaveBeenCalled();
  expect(getState().login.emailVerificationRunning).toBe(false);
  await does(ask);
  expect(enter).toHaveBeenCalledTimes(1);
});

test.each<[string, (gate: Awaited<ReturnType<typeof standAtGate>>) => unknown, number]>([
  ['after the session has ended', ({ does }) => does(LoginTypes.sessionEnded()), 0],
  ['when the member has passed the gate in another way', () => standAt('tabbar'), 0],
  [
    'when the member has reached the gate twice',
    ({ run }) => run(alongside, watchEmailVerificationCheckRequests, enter),
    1,
  ],
])('the gate opens the right number of times %s', async (_, happens, times) => {
  isVerified = true;
  const gate = await standAtGate();
  await happens(gate);
  await gate.does(comeBack);
  expect(enter).toHaveBeenCalledTimes(times);
});

test.each([
  [200, false],
  [503, true],
])('another e-mail, answered with %s, has failed: %s', async (status, hasFailed) => {
  const requests = playServices(() => ({ status }));
  const { run, getState } = startSession({ login: { accessToken: 'token', emailVerificationResendRunning: true } });
  await run(requestEmailVerificationResend);
  expect(requests).toMatchObject([{ body: { communication_language: 'english' } }]);
  expect(getState().login).toMatchObject({
    emailVerificationResendRunning: false,
    emailVerificationResendFailed: hasFailed,
  });
});
