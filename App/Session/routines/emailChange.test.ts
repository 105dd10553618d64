import { StartupTypes } from '../../Core/state/app';
import { AppSessionTypes } from '../../Core/state/appSession';
import { navigate, reset } from '../../Navigation/navigation';
import { alert } from '../../Platform/alert';
import { errors } from '../../Platform/errors';
import { AuthClient } from '../../Services/authClient';
import { playServices, startSession } from '../../Store/testing';
import { keepEndingTokens } from '../endingToken';
import { LoginTypes } from '../state/login';
import { PatientTypes } from '../state/patient';
import { authorizeAndChangeEmail, changeEmail, runStartupAfterChangeEmail } from './emailChange';

jest.mock('../../Navigation/navigation', () => ({
  getCurrentRouteName: jest.fn(() => 'verifyNewEmailResult'),
  navigate: jest.fn(),
  reset: jest.fn(),
}));
jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));
jest.mock('./gates', () => ({ startupNavigation: jest.fn(() => []) }));
jest.mock('./accountLinking', () => ({}));

const PASSWORD = 'correct-horse';
const ana = { old_email: 'ana@old.example', new_email: 'ana@new.example' };
const changeEmailToken = { ...ana, token: 'once', expiration_date: '2030-01-01T00:00:00Z' };
const profile = { id: 'm1', email: ana.old_email, givenName: 'Ana' };
const signedIn = { accessToken: 'old-token', refreshToken: 'old-refresh' };

type World = { change?: number; signIn?: string; record?: () => object };

/**
 * Plays an account that accepts the right password, and one change of address. `signIn` is an error for the right
 * password.
 */
function playAccount({ change, signIn, record = () => profile }: World = {}) {
  let uses = 0;
  const sent = playServices((line) => {
    if (line.endsWith('/members/change-email')) {
      uses += 1;
      return { status: change ?? (uses === 1 ? 200 : 403), body: {} };
    }
    if (line.endsWith('/patients/me')) return { body: { data: record() } };
    if (!line.endsWith('/oauth/token')) return { body: {} };
    const error = JSON.stringify(sent.at(-1)?.body).includes(PASSWORD) ? signIn : 'invalid_grant';
    if (error) return { status: 403, body: { error } };
    return { body: { access_token: 'new-token', id_token: 'id', refresh_token: 'refresh', expires_in: 3600 } };
  });
  const asked = ['token', 'change-email'];
  return () => sent.map(({ line }) => line.split('/').at(-1) ?? '').filter((name) => asked.includes(name));
}

const confirm = PatientTypes.changeEmailRequest;
const failed = ['verifyNewEmailResult', { errorType: 'emailChangeError' }] as const;
const changed = ['verifyNewEmailResult', { success: true, email: ana.new_email }] as const;

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(errors, 'captureMessage').mockReturnValue();
});

test.each([
  ['the right password', signedIn, {}, PASSWORD, ['token', 'change-email'], changed],
  ['the right password, signed out', {}, {}, PASSWORD, ['token', 'change-email'], changed],
  ['a wrong password', signedIn, {}, 'guess', ['token'], failed],
  ['a wrong password, signed out', {}, {}, 'guess', ['token'], failed],
  [
    'a second factor, which proves the password',
    signedIn,
    { signIn: 'mfa_required' },
    PASSWORD,
    ['token', 'change-email'],
    changed,
  ],
  [
    'an employer’s sign-in, which has no password',
    { ...signedIn, customClaims: { sso: 'linked' } },
    {},
    'any',
    ['change-email'],
    changed,
  ],
] as const)('the address is changed only by its owner: %s', async (_, login, world, password, requests, result) => {
  const sent = playAccount(world);
  const { run, getState, actions } = startSession({ login, patient: { profile, changeEmailToken } });

  await run(authorizeAndChangeEmail, confirm(password));

  expect(sent()).toEqual(requests);
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(navigate).toHaveBeenCalledWith(...result);
  if (result === changed) return;
  const { login: after, patient } = getState();
  expect(after).toMatchObject({ accessToken: null, refreshToken: null, ...login });
  expect(patient).toMatchObject({ profile, requestRunning: false, changeEmailToken: {} });
  // If the session continues, its tokens must still be renewed.
  const polls = actions.filter(({ type }) => String(type).endsWith('REFRESH_AUTH_POLL')).map(({ type }) => type);
  expect(polls.at(-1)).toBe('accessToken' in login ? 'START_REFRESH_AUTH_POLL' : 'STOP_REFRESH_AUTH_POLL');
});

test('if a second factor is missing, the sign-in page asks for it', async () => {
  const sent = playAccount({ signIn: 'mfa_required' });
  const credentials = { accessToken: 'new-token', idToken: 'id', expiresIn: 3600 };
  const page = jest.spyOn(AuthClient, 'authorize').mockResolvedValue(credentials);
  await startSession({ patient: { changeEmailToken } }).run(authorizeAndChangeEmail, confirm(PASSWORD));
  expect(page).toHaveBeenCalledTimes(1);
  expect(sent()).toEqual(['token', 'change-email']);
});

test.each([
  ['a used link is not reported as an error', undefined, 0],
  ['a failing gateway is reported', 500, 1],
])('%s', async (_, change, reports) => {
  playAccount({ change });
  const { run, dispatch } = startSession({ login: signedIn, patient: { profile, changeEmailToken } });
  await run(authorizeAndChangeEmail, confirm(PASSWORD));
  dispatch(PatientTypes.setChangeEmailToken(changeEmailToken));
  jest.mocked(errors.captureMessage).mockClear();

  await run(authorizeAndChangeEmail, confirm(PASSWORD));

  expect(navigate).toHaveBeenLastCalledWith(...failed);
  expect(errors.captureMessage).toHaveBeenCalledTimes(reports);
});

test('a change that has succeeded is reported as a success, even if the service refuses to repeat it', async () => {
  jest.useFakeTimers();
  let isOnline = false;
  const record = () => {
    if (!isOnline) throw new TypeError('Failed to fetch');
    return { ...profile, email: 'Ana@New.example' };
  };
  playAccount({ change: 403, record });
  const { run, getState, dispatch } = startSession({ login: signedIn, patient: { profile, changeEmailToken } });
  const ended = run(authorizeAndChangeEmail, confirm(PASSWORD));
  await jest.advanceTimersByTimeAsync(1000);
  expect(navigate).not.toHaveBeenCalled();

  isOnline = true;
  dispatch(AppSessionTypes.setIsConnected(true));
  await jest.advanceTimersByTimeAsync(1000);
  jest.useRealTimers();
  await ended;
  expect(navigate).toHaveBeenCalledWith(...changed);
  // The state is complete now, whichever way the member leaves the page.
  expect(getState().patient).toMatchObject({ requestRunning: false, profile: { email: ana.new_email } });
});

test('a member who has signed in only for the change is signed out again if it is refused', async () => {
  playAccount({ change: 403 });
  const { run, getState } = startSession({ patient: { changeEmailToken } });
  await run(authorizeAndChangeEmail, confirm(PASSWORD));
  expect(getState().login).toMatchObject({ accessToken: null, refreshToken: null });
  expect(navigate).toHaveBeenLastCalledWith(...failed);
});

test('a password accepted after the sign-out does not sign the member in again, and shows no message', async () => {
  const { run, getState, dispatch } = startSession({ login: signedIn, patient: { profile, changeEmailToken } });
  const sent = playAccount();
  const ended = run(authorizeAndChangeEmail, confirm(PASSWORD));
  keepEndingTokens({ getState, dispatch } as never)(dispatch as never)(LoginTypes.logout());
  await ended;
  expect(sent()).toEqual(['token']);
  expect(getState()).toMatchObject({ login: { accessToken: null }, patient: { error: null } });
  expect(navigate).not.toHaveBeenCalled();
});

test('the new address signs in with the password just typed, which is in no state, action or log', async () => {
  const sent = playAccount();
  const { run, getState, actions, log } = startSession({ login: signedIn, patient: { profile, changeEmailToken } });

  await run(authorizeAndChangeEmail, confirm(PASSWORD));
  const between = JSON.stringify(getState());
  await run(runStartupAfterChangeEmail);

  expect(sent()).toEqual(['token', 'change-email', 'token']);
  expect(getState().patient.profile).toMatchObject({ ...profile, email: ana.new_email });
  expect(between + JSON.stringify([getState(), actions, log])).not.toContain(PASSWORD);
});

test.each([
  ['the session that typed it', LoginTypes.sessionEnded()],
  ['the change', PatientTypes.setChangeEmailToken({ new_email: ana.new_email })],
])('the password is forgotten with %s: the member signs in again, or continues as before', async (_, end) => {
  const page = jest.spyOn(AuthClient, 'authorize').mockRejectedValue(new Error('The window was closed'));
  const sent = playAccount();
  const { run, dispatch, actions } = startSession({ login: signedIn, patient: { profile, changeEmailToken } });
  await run(authorizeAndChangeEmail, confirm(PASSWORD));
  dispatch(end);

  await run(runStartupAfterChangeEmail);

  expect(sent()).toEqual(['token', 'change-email']);
  expect(page).toHaveBeenCalledTimes(1);
  expect(actions.at(-1)).toEqual(StartupTypes.startup());
  expect(reset).toHaveBeenCalledWith({ index: 0, routes: [{ name: 'loading' }] });
});

test('a result page without a change has no effect', async () => {
  const { run, actions } = startSession({ login: signedIn, patient: { profile } });
  await run(runStartupAfterChangeEmail);
  expect(actions).toEqual([]);
});

describe('requesting a link', () => {
  const ask = (email: string, resend?: boolean) => {
    const { run, getState } = startSession({ login: signedIn });
    return run(changeEmail, PatientTypes.patientEmailChangeRequest(email, resend)).then(() => getState().patient);
  };
  const told = () => jest.mocked(alert).mock.calls.map(([title, message]) => [title, message]);
  const GENERIC = 'Something went wrong';

  test.each([
    ['invalid_email', GENERIC, 'Please enter a valid email address'],
    ['email_reuse', GENERIC, 'Please enter a different email than your current email'],
    ['spam_block', 'Verification email has been resent too many times', 'Please contact support to resolve your issue'],
    ['constructor', GENERIC, 'Something went wrong. Please try again or contact support'],
  ])('%s is explained', async (error_code, title, message) => {
    playServices(() => ({ status: 400, body: { error_code } }));
    expect(await ask(ana.new_email)).toMatchObject({ changeEmailRunning: false, changeEmailError: message });
    expect(told()).toEqual([[title, message]]);
    expect(navigate).not.toHaveBeenCalled();
  });

  test('opens the page that waits for it, and only shows a message the second time', async () => {
    playServices();
    await ask(ana.new_email);
    expect(navigate).toHaveBeenCalledWith('changeEmailConfirmation', { email: ana.new_email });
    await ask(ana.new_email, true);
    expect(navigate).toHaveBeenCalledTimes(1);
    expect(told()).toEqual([
      ['Verification email has been resent', 'Please check your inbox for a verification email'],
    ]);
  });
});
