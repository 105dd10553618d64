import { reset } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { select } from '../../Store/effects';
import { playServices, startSession } from '../../Store/testing';
import { selectAccountLinking } from '../state/accountLinking';
import { LoginTypes } from '../state/login';
import { requestAccountLinking } from './accountLinking';
import { processLoginSuccess } from './afterSignIn';
import { refreshAuth } from './tokens';
import { checkRenewAuth } from './tokenWatch';

jest.mock('../../Navigation/navigation', () => ({ reset: jest.fn() }));
jest.mock('./afterSignIn', () => ({ processLoginSuccess: jest.fn(() => []) }));
jest.mock('./tokens', () => ({
  refreshAuth: jest.fn(() => []),
  forgetTokens: async () => {},
  renewalUnderWay: () => undefined,
}));
jest.mock('./tokenWatch', () => ({ checkRenewAuth: jest.fn(() => []) }));

const login = {
  accessToken: 'own',
  refreshToken: 'r1',
  secondaryAccessToken: 'employer',
  connection: 'acme',
  customClaims: { sso: 'force-link' as const },
};

/** Runs the linking, with these answers from the account service. */
async function link(statuses: number[], { accountCreation = false, known = login as object } = {}) {
  const answers = [...statuses];
  const requests = playServices(() => ({ status: answers.shift(), body: { detail: 'no' } }));
  const session = startSession({ login: known, accountLinking: { running: true } });
  const done = session.run(requestAccountLinking, { accountCreation });
  await jest.advanceTimersByTimeAsync(3000);
  await done;
  return { ...session, sent: requests.map(({ body }) => body), state: session.getState() };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('an employer’s identity is linked to the signed-in account, even after two refusals', async () => {
  let isBusy = false;
  jest.mocked(processLoginSuccess).mockImplementationOnce(function* () {
    isBusy = (yield* select(selectAccountLinking)).running;
  });
  const { sent, state } = await link([500, 500, 200]);
  expect(sent).toEqual(Array(3).fill({ access_token: 'employer' }));
  expect(state.login).toMatchObject({ secondaryAccessToken: null, connection: null });
  expect(state.accountLinking).toEqual({ running: false, error: null, errorType: null });
  // Otherwise the question would appear again while the gates load the member's data.
  expect(isBusy).toBe(true);
  expect(refreshAuth).toHaveBeenCalledTimes(1);
  expect(processLoginSuccess).toHaveBeenCalledWith('force-link', true);
});

test('an identity without an account becomes one, and signs in with its connection', async () => {
  jest.replaceProperty(device, 'platform', 'ios');
  const { sent, actions } = await link([200], { accountCreation: true });
  expect(sent).toEqual([undefined]);
  expect(actions).toContainEqual(LoginTypes.silentLoginRequestWithConnection('acme'));
  expect(refreshAuth).not.toHaveBeenCalled();
});

test.each([
  ['without a connection', 'ios', null],
  ['in a browser', 'web', 'acme'],
] as const)('%s, the session that is there goes on as the new account', async (_, platform, connection) => {
  jest.replaceProperty(device, 'platform', platform);
  const { sent, actions } = await link([200], { accountCreation: true, known: { ...login, connection } });
  expect(sent).toEqual([undefined]);
  expect(actions.map(({ type }) => type)).not.toContain(LoginTypes.silentLoginRequestWithConnection.type);
  expect(refreshAuth).toHaveBeenCalledTimes(1);
  expect(processLoginSuccess).toHaveBeenCalledTimes(1);
});

test.each([
  ['refused three times', [403, 403, 403], {}, 3, 'linking'],
  ['refused three times as a new account', [500, 500, 500], { accountCreation: true }, 3, 'creation'],
  [
    'not sent, because without a second identity it would create a new account',
    [],
    { known: { accessToken: 'own' } },
    0,
    'linking',
  ],
])('an identity that was %s can be tried again', async (_, statuses, options, requests, errorType) => {
  const { sent, state } = await link(statuses, options);
  expect(sent).toHaveLength(requests);
  expect(state.accountLinking).toMatchObject({ running: false, errorType, error: expect.any(String) });
  expect(JSON.stringify(state.accountLinking)).not.toMatch(/own|employer/);
  expect(processLoginSuccess).not.toHaveBeenCalled();
});

test('without a network, the screen offers to try again instead of waiting endlessly', async () => {
  jest.mocked(checkRenewAuth).mockImplementationOnce(() => {
    throw 'NETWORK_ERROR';
  });
  const { sent, state } = await link([]);
  expect(sent).toEqual([]);
  expect(state.accountLinking).toMatchObject({ running: false, errorType: 'linking' });
});

test('if the new token is refused after linking, the session ends', async () => {
  jest.mocked(refreshAuth).mockImplementationOnce(() => {
    throw 'invalid_grant';
  });
  const { state } = await link([200]);
  expect(state.login).toMatchObject({ accessToken: null, isLoggingOut: false });
  expect(reset).toHaveBeenCalledWith({ index: 0, routes: [{ name: 'welcome' }] });
  expect(processLoginSuccess).not.toHaveBeenCalled();
});
