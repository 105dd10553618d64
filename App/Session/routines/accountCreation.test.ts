import { navigate, replace } from '../../Navigation/navigation';
import { playServices, startSession } from '../../Store/testing';
import { createAccount, normalizeCreateAccountPasswordErrors, resetPassword } from './accountCreation';
import { gotoForeground } from './presence';
import { loginWithUsernameAndPassword } from './signIn';

jest.mock('../../Navigation/navigation', () => ({ navigate: jest.fn(), replace: jest.fn() }));
jest.mock('./signIn', () => ({ loginWithUsernameAndPassword: jest.fn(() => []) }));

const member = { username: 'ada@a.example', password: 'a secret', flowId: 'enrolmentCodeSignup' };
const byRules = { statusCode: 400, name: 'InternalExtensibilityError' };

beforeEach(() => jest.clearAllMocks());

test('a new member is signed in at once, and the password is not kept', async () => {
  const requests = playServices(() => ({ body: { _id: '1' } }));
  const { run, getState } = startSession({ login: { createAccountRunning: true, password: 'a secret' } });
  await run(createAccount, { signupProps: { ...member, enrolmentCode: 'ABC' } });
  expect(requests[0]?.body).toMatchObject({
    email: 'ada@a.example',
    user_metadata: { enrolmentCode: 'ABC', employeeId: '', emailVerificationRequired: 'true' },
  });
  expect(loginWithUsernameAndPassword).toHaveBeenCalledWith({ username: 'ada@a.example', password: 'a secret' });
  expect(getState().login).toMatchObject({ createAccountRunning: false });
  expect(getState().login.password).toBeUndefined();
});

test('switching to another app and back does not interrupt a sign-up', async () => {
  const { run, getState } = startSession({ login: { createAccountRunning: true } });
  await run(gotoForeground);
  expect(getState().login.createAccountRunning).toBe(true);
});

test.each([
  ['a weak password', { code: 'invalid_password', statusCode: 400 }, {}, undefined],
  ['a server error', { statusCode: 502 }, {}, undefined],
  ['a server error, for an employee', { statusCode: 502 }, { employeeId: '42' }, 'infoWarning_unknownError'],
  ['an unknown employee', byRules, { employeeId: '42', enrolmentCode: 'A' }, 'infoWarning_uniqueIdError'],
  [
    'an employee known by the address',
    byRules,
    { employeeId: member.username, enrolmentCode: 'A' },
    'infoWarning_enrolmentCode',
  ],
  ['an unknown code', { statusCode: 500 }, { enrolmentCode: 'A' }, 'infoWarning_enrolmentCode'],
  ['an unknown access code', byRules, { organizationEnrolmentCode: 'a' }, undefined],
  ['an address without a code', byRules, {}, 'infoWarning_invitedEmailErrorWithOrgEnrolmentCode'],
  ['an unreadable answer', undefined, {}, 'infoWarning_unknownError'],
])('a sign-up that is refused for %s', async (_, body, given, page) => {
  playServices(() => ({ status: body?.statusCode ?? 503, body }));
  const { run, getState } = startSession({ login: { createAccountRunning: true } });
  await run(createAccount, { signupProps: { ...member, ...given } });
  const shown = [...jest.mocked(navigate).mock.calls, ...jest.mocked(replace).mock.calls];
  expect(shown).toEqual(page ? [[page]] : []);
  expect(replace).toHaveBeenCalledTimes(page === 'infoWarning_enrolmentCode' ? 1 : 0);
  // The next page tries again with this address and password.
  expect(getState().login).toMatchObject({
    createAccountRunning: false,
    username: member.username,
    password: 'a secret',
  });
  expect(getState().login.error?.code).toBe(body ? ((body as { code?: string }).code ?? null) : 'script_error');
  expect(loginWithUsernameAndPassword).not.toHaveBeenCalled();
});

test.each([
  [{ code: 'invalid_password', name: 'PasswordDictionaryError' }, 'any', 'Your password is too common'],
  [{ code: 'invalid_password', name: 'PasswordNewRule' }, 'any', 'PasswordNewRule'],
  [{ code: 'user_exists' }, 'enrolmentCodeSignup', 'You already have an account, please login'],
  [{ code: 'user_exists' }, 'dobMatchUidSignup', 'An account with that email already exists'],
  [{ code: 'too_many_attempts' }, 'any', ''],
])('%j in the flow "%s" reads "%s"', (refusal, flow, text) => {
  expect(normalizeCreateAccountPasswordErrors(refusal, flow)).toEqual({ ...refusal, msg: text });
});

test('an e-mail for a new password is requested without a token', async () => {
  const requests = playServices();
  const { run, log } = startSession({ login: { accessToken: 'token' } });
  await run(resetPassword, { username: member.username });
  expect(requests).toEqual([expect.objectContaining({ body: { email: member.username, brand_id: 'qel' } })]);
  expect(JSON.stringify(jest.mocked(fetch).mock.calls)).not.toContain('Bearer');
  expect(log).toEqual(['Successfully sent password reset request']);
});
