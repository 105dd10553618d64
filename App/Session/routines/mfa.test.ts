import { toast } from '../../Components/windows/toasts';
import { StartupTypes } from '../../Core/state/app';
import { playServices, startSession } from '../../Store/testing';
import { LoginTypes } from '../state/login';
import { startupNavigation } from './gates';
import { toggleMandatoryMfa, toggleMfa } from './mfa';
import { login } from './signIn';
import { refreshAuth } from './tokens';

jest.mock('./gates', () => ({ startupNavigation: jest.fn(() => []) }));
jest.mock('./signIn', () => ({ login: jest.fn() }));
jest.mock('./tokens', () => ({ refreshAuth: jest.fn(() => []) }));

let mockSession = 0;
jest.mock('../endingToken', () => ({ currentSession: () => mockSession }));

const tokenOf = (sub: string, id: number) => `x.${btoa(JSON.stringify({ sub, id }))}.x`;
const before = tokenOf('ada', 1);
const passed = StartupTypes.mandatoryMfaToggled();

/** A member whose second factor is on or off at the provider, and the result of the sign-in on the provider's page. */
function play(isOn: boolean, signIn: { accessToken: string | null; begun?: number } = { accessToken: before }) {
  let mfa_enabled = isOn;
  const requests = playServices((line) => {
    if (line.endsWith('/set-mfa')) mfa_enabled = !isOn;
    return { body: { email_verified: true, 'https://tessarin/claims/user_metadata': { mfa_enabled } } };
  });
  const session = startSession({
    login: { accessToken: before, refreshToken: 'r1' },
    patient: { userInfo: { user_metadata: { mfa_enabled: isOn } } },
  });
  jest.mocked(login).mockImplementation(() => {
    const { accessToken, begun = 0 } = signIn;
    mockSession += accessToken ? begun : 1;
    const next = { accessToken: accessToken ?? '', idToken: null, refreshToken: 'r2', tokenExpiration: 1 };
    session.dispatch(accessToken ? LoginTypes.loginSuccess(next) : LoginTypes.sessionEnded());
    return [] as never;
  });
  return { ...session, requests };
}

beforeEach(() => jest.clearAllMocks());

test.each([
  ['off', true, false],
  ['on', false, true],
])('the second factor is switched %s', async (_, isOn, enable) => {
  const { run, requests, getState } = play(isOn, { accessToken: tokenOf('ada', 2) });
  expect(await run(toggleMfa)).toBe(true);
  expect(requests[0]?.body).toEqual({ enable });
  expect(getState().patient.userInfo?.user_metadata?.mfa_enabled).toBe(enable);
  expect(login).toHaveBeenCalledTimes(enable ? 1 : 0);
  expect(refreshAuth).toHaveBeenCalledTimes(enable ? 0 : 1);
});

test('a second factor that was switched off is shown as off, even if the network is lost right after that', async () => {
  jest.mocked(refreshAuth).mockImplementationOnce(() => {
    throw 'NETWORK_ERROR';
  });
  const { run, getState } = play(true);
  playServices((line) => {
    if (line.endsWith('/userinfo')) throw new TypeError('Failed to fetch');
    return {};
  });
  expect(await run(toggleMfa)).toBe(true);
  expect(getState().patient.userInfo?.user_metadata?.mfa_enabled).toBe(false);
});

test.each([
  ['finishes the sign-in', tokenOf('ada', 2), true, 0],
  ['closes the sign-in, which ends the session', null, false, 0],
  ['is refused by the provider’s rules', before, false, 0],
  ['returns as another member', tokenOf('bob', 3), false, 1],
  ['has signed out before the sign-in was finished', tokenOf('ada', 4), false, 1],
])('the mandatory gate, when the member %s', async (_, accessToken, isOpen, begun) => {
  const tell = jest.spyOn(toast, 'show').mockReturnValue();
  const { run, actions, requests, getState } = play(false, { accessToken, begun });
  await run(toggleMandatoryMfa);
  expect(actions.some(({ type }) => type === passed.type)).toBe(isOpen);
  expect(getState().login.toggleMfaRequestFailed).toBe(!isOpen);
  expect(requests.filter(({ line }) => line.endsWith('/userinfo'))).toHaveLength(isOpen ? 1 : 0);
  // No other session may start behind the gates.
  expect(startupNavigation).toHaveBeenCalledTimes(begun);
  // The member sees one message for any failure, and the next member sees none.
  expect(tell).toHaveBeenCalledTimes(isOpen || begun ? 0 : 1);
});

test('the mandatory gate never switches off a second factor', async () => {
  const { run, actions, requests } = play(true);
  await run(toggleMandatoryMfa);
  expect(requests).toEqual([]);
  expect(actions).toContainEqual(passed);
});

test.each([
  ['and the change with it', true],
  ['but not the change', false],
])("after a lost answer, %s, the switch shows the provider's state", async (_, isOn) => {
  playServices((line) => {
    if (line.endsWith('/set-mfa')) throw new TypeError('Failed to fetch');
    return { body: { 'https://tessarin/claims/user_metadata': { mfa_enabled: isOn } } };
  });
  const { run, getState } = startSession({
    login: { accessToken: before },
    patient: { userInfo: { user_metadata: { mfa_enabled: true } } },
  });
  jest.useFakeTimers();
  const switched = run(toggleMfa);
  await jest.advanceTimersByTimeAsync(6000);
  jest.useRealTimers();
  expect(await switched).toBe(!isOn);
  expect(getState().patient.userInfo?.user_metadata?.mfa_enabled).toBe(isOn);
});
