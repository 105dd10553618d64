import { AppConfig } from '../../Config/AppConfig';
import { getCurrentRouteName, navigate, replace, reset } from '../../Navigation/navigation';
import type { ChallengedInvitation } from '../../Services/memberRecords';
import { playServices, startSession } from '../../Store/testing';
import { PatientTypes } from '../state/patient';
import {
  challengeInvitation,
  enrolWithEnrolmentCodeDeeplink,
  enrolWithEnrolmentCodes,
  resendInvitation,
  unchallengedInvitationSearch,
} from './enrolment';
import { navigateToGeolocationCheck } from './gates';
import { challengedInvitationQueueNext } from './invitationQueue';

jest.mock('../../Navigation/navigation', () => ({
  getCurrentRouteName: jest.fn(),
  navigate: jest.fn(),
  replace: jest.fn(),
  reset: jest.fn(),
}));
jest.mock('./gates', () => ({ navigateToGeolocationCheck: jest.fn(() => []) }));

const config: Record<string, unknown> = AppConfig;

const employer = (id: string) => ({ id, name: `Employer ${id}` });
const invitation = (id: string, employerId: string) => ({ id, organization: employer(employerId) });
const known = {
  login: { accessToken: 'token', tokenExpiration: Number.MAX_SAFE_INTEGER },
  patient: { profile: { id: 'm1' } },
};

/**
 * Each code belongs to the employer of the same name, and codes with "bad" are refused. `m1` is the member's record.
 */
function playMemberService(answers: Record<string, unknown> = {}) {
  const sent = playServices((line) => {
    if (line.endsWith('/enrol_by_enrolment_code_v2')) {
      const { enrolment_code: code = '' } = (sent.at(-1)?.body ?? {}) as { enrolment_code?: string };
      if (code.startsWith('bad')) return { status: 400, body: { errors: [{ status: '400' }] } };
      return { body: { data: { user: {}, eligibility_record: { id: 'r1', organization: employer(code) } } } };
    }
    const data = { m1: {}, ...answers }[line.split('/').at(-1) ?? ''];
    return data ? { body: { data } } : { status: 503 };
  });
  return sent;
}

type Run = ReturnType<typeof startSession>['run'];

beforeEach(() => jest.clearAllMocks());
afterEach(() => {
  jest.useRealTimers();
  delete config.SUPPORTED_CHALLENGED_ENROLMENT_METHOD;
});

test('one valid code is enough: the others are ignored, and the invitation is removed from the queue', async () => {
  playMemberService();
  jest.mocked(getCurrentRouteName).mockReturnValueOnce('claimAccessScreen');
  const challengedInvitationQueue = [{ id: 'claim_access' }, { id: 'i2' }];
  const { run, getState } = startSession({ ...known, patient: { ...known.patient, challengedInvitationQueue } });

  await run(enrolWithEnrolmentCodes, { codes: ['one', 'bad', 'three'] });

  const { patient } = getState();
  expect(patient.enrolWithEnrolmentCodesResult?.map(({ id }) => id)).toEqual(['one', 'three']);
  expect(patient.challengedInvitationQueue).toEqual([{ id: 'i2' }]);
  // Going back to the form would offer the same claim again.
  expect(replace).toHaveBeenCalledWith('claimAccessSuccessScreen');
});

test('after a lost answer, the member still sees the coverage that the code has opened', async () => {
  jest.useFakeTimers();
  const answers: Record<string, unknown> = { m1: undefined };
  playMemberService(answers);
  const { run, getState } = startSession(known);
  const services = () => Object.keys(getState().patient.profile.eligibleServices);
  await run(enrolWithEnrolmentCodes, { codes: ['one'] });
  expect(services()).toEqual([]);
  answers.m1 = { eligible_services: { [AppConfig.BRAND_ID]: { legal_consults: {} } } };
  await jest.advanceTimersByTimeAsync(5000);
  expect(services()).toEqual(['legal_consults']);
});

test('claimed coverage is shown at once, and the next claim does not wait for the member’s record', async () => {
  playMemberService();
  const answer = jest.mocked(fetch).getMockImplementation() as typeof fetch;
  const isShown = () => jest.mocked(navigate).mock.calls.length > 0;
  jest.mocked(fetch).mockImplementation((...sent) => (isShown() ? new Promise(() => {}) : answer(...sent)));
  await startSession(known).run(enrolWithEnrolmentCodes, { codes: ['one'] });
  expect(navigate).toHaveBeenCalledWith('claimAccessSuccessScreen');
});

test.each([
  ['a code', (run: Run) => run(enrolWithEnrolmentCodes, { codes: ['bad'] })],
  ['an identity', (run: Run) => run(challengeInvitation, PatientTypes.challengeInvitationRequest({ id: 'i1' }, ['x']))],
])('%s that is refused because it has already succeeded counts as a success', async (_, claim) => {
  const organization = { ...employer('one'), brand_id: AppConfig.BRAND_ID };
  const coverage = [{ id: 'new', status: 'active', eligibility_record: { id: 'r1', organization } }];
  const sent = playMemberService({
    get eligible_intervals(): unknown {
      return sent.some(({ line }) => line.startsWith('POST')) ? coverage : [];
    },
  });
  const { run, getState } = startSession(known);
  await claim(run);
  expect(getState().patient).toMatchObject({
    enrolWithEnrolmentCodesResult: [{ id: 'one' }],
    challengeInvitationError: null,
    error: null,
  });
});

test('a code that has worked while the connection broke is accepted at the next try', async () => {
  const organization = { ...employer('one'), brand_id: AppConfig.BRAND_ID };
  const coverage = [{ id: 'new', status: 'active', eligibility_record: { id: 'r1', organization } }];
  const answers: Record<string, unknown> = {};
  playMemberService(answers);
  const { run, getState } = startSession(known);
  await run(enrolWithEnrolmentCodes, { codes: ['bad'] });
  expect(getState().patient.enrolWithEnrolmentCodesResult).toBeNull();
  answers.eligible_intervals = coverage;
  await run(enrolWithEnrolmentCodes, { codes: ['bad'] });
  expect(getState().patient).toMatchObject({ enrolWithEnrolmentCodesResult: [{ id: 'one' }] });
});

test('a required second factor stays required if the coverage cannot be read after a claim', async () => {
  playMemberService();
  const { run, getState } = startSession({ ...known, patient: { profile: { id: 'm1', mfaRequired: true } } });
  await run(enrolWithEnrolmentCodes, { codes: ['bad'] });
  await run(enrolWithEnrolmentCodes, { codes: ['one'] });
  expect(getState().patient.profile.mfaRequired).toBe(true);
});

test('the refused code of a link is kept in the form, without a way back to the loading screen', async () => {
  playMemberService();
  jest.mocked(getCurrentRouteName).mockReturnValue('loading');
  await startSession(known).run(enrolWithEnrolmentCodeDeeplink, 'bad');
  expect(replace).toHaveBeenCalledWith('eligibilityClaimScreen', { code: 'bad' });
});

describe('the search for invitations', () => {
  const found = { challenged: [invitation('i1', 'a'), invitation('i2', 'a'), invitation('i3', 'b')] };
  const choice = { searchResult: [expect.objectContaining({ id: 'i1' }), expect.objectContaining({ id: 'i3' })] };
  const claim = { index: 0, routes: [{ name: 'eligibilityClaimScreen' }] };
  const organization = { ...employer('a'), brand_id: AppConfig.BRAND_ID };
  const coverage = [{ id: 'new', status: 'active', eligibility_record: { id: 'r1', organization } }];
  const cases = [
    [
      'a certain one enrols',
      { unchallenged: [{ enrolment_code: 'one' }] },
      true,
      'email',
      replace,
      ['claimAccessSuccessScreen'],
    ],
    ['employers are offered, each once', found, true, 'email', replace, ['challengedEnrolmentsSearchScreen', choice]],
    [
      'a refused one needs more proof',
      { unchallenged: [{ enrolment_code: 'bad' }], ...found },
      true,
      'email',
      replace,
      ['challengedEnrolmentsSearchScreen', choice],
    ],
    [
      'none, because an interrupted search has already claimed it',
      { eligible_intervals: coverage },
      true,
      'email',
      replace,
      ['claimAccessSuccessScreen'],
    ],
    ['none: other ways, in the first set-up', {}, true, 'email', reset, [claim]],
    ['none: other ways, later', {}, false, 'email', navigate, ['eligibilityClaimScreen']],
    ['none, and no other way', {}, false, '', navigate, ['infoWarning_noInvitationsFound']],
  ] as const;

  test.each(cases)('%s', async (_, answers, isOnboarding, method, road, args) => {
    config.SUPPORTED_CHALLENGED_ENROLMENT_METHOD = method;
    playMemberService(answers);
    jest.mocked(getCurrentRouteName).mockReturnValue(isOnboarding ? 'loading' : 'coverage');
    const { run, dispatch, subscribe, getState } = startSession({
      ...known,
      patient: { ...known.patient, isOnboarding },
    });
    // The member presses again while the app looks for employers, which nobody answers. The button must not wait for it.
    const stop = subscribe(() => {
      if (!getState().patient.challengedInvitationSearchRunning) return;
      stop();
      dispatch(PatientTypes.unchallengedInvitationSearchRequest());
    });

    expect(await run(unchallengedInvitationSearch)).toBe(true);

    expect(road).toHaveBeenCalledWith(...args);
    expect([navigate, replace, reset].filter((each) => jest.mocked(each).mock.calls.length > 0)).toEqual([road]);
    expect(getState().patient).toMatchObject({
      unchallengedInvitationSearchRunning: false,
      challengedInvitationSearchRunning: false,
    });
  });

  test('does not interrupt a member who has opened another screen in the meantime', async () => {
    playMemberService(found);
    jest.mocked(getCurrentRouteName).mockReturnValueOnce('coverage').mockReturnValue('chat');
    await startSession(known).run(unchallengedInvitationSearch);
    expect(navigate).not.toHaveBeenCalled();
  });

  test('without a result enrols no one and is not a failure', async () => {
    playMemberService({ unchallenged: [] });
    const { run, getState } = startSession({ ...known, patient: { ...known.patient, isOnboarding: true } });
    await run(unchallengedInvitationSearch);
    expect(getState().patient).toMatchObject({ displayCommitmentScreen: false, error: null });
  });

  test('without a result continues with the gates for new members', async () => {
    config.SUPPORTED_CHALLENGED_ENROLMENT_METHOD = '';
    playMemberService();
    const { run } = startSession({ ...known, patient: { ...known.patient, isOnboarding: true } });

    expect(await run(unchallengedInvitationSearch)).toBe(false);
    expect(navigate).not.toHaveBeenCalled();
  });
});

describe('an identity challenge', () => {
  const fields = [{ operation: 'uppercase' }, { operation: 'digits' }];
  const typed = [' ab-1 ', '20 30'];

  test.each([
    ['as the form combines them', { fields, fieldsOperation: 'hyphenate' }, 'AB-1-2030'],
    ['only the first', { fields }, 'AB-1'],
    ['as typed, if the app does not know the operation', { fields: [{ operation: 'constructor' }] }, 'ab-1'],
  ])('sends the answers %s', async (_, form, answer) => {
    const sent = playMemberService({ challenge: { enrolment_code: 'one' } });
    const { run, getState } = startSession(known);
    const challenge = { id: 'i1', challengeForm: { ...form, challengeAttribute: 'employee_id' } };

    await run(challengeInvitation, PatientTypes.challengeInvitationRequest(challenge, typed));

    expect(sent).toContainEqual({ line: expect.stringContaining('/i1/challenge'), body: { employee_id: answer } });
    expect(getState().patient.enrolWithEnrolmentCodesResult).toHaveLength(1);
  });

  test('keeps the invitation in the queue after a wrong answer', async () => {
    playMemberService();
    const challengedInvitationQueue = [{ id: 'i1' }];
    const { run, getState } = startSession({ ...known, patient: { ...known.patient, challengedInvitationQueue } });

    await run(challengeInvitation, PatientTypes.challengeInvitationRequest({ id: 'i1' }, ['x']));

    expect(getState().patient).toMatchObject({ challengedInvitationQueue, challengeInvitationError: { status: 503 } });
    expect(navigate).not.toHaveBeenCalled();
  });

  test('that the member has skipped while it was being checked does not remove the next invitation', async () => {
    playMemberService({ challenge: { enrolment_code: 'one' } });
    const challengedInvitationQueue = [{ id: 'i2' }];
    const { run, getState } = startSession({ ...known, patient: { ...known.patient, challengedInvitationQueue } });

    await run(challengeInvitation, PatientTypes.challengeInvitationRequest({ id: 'i1' }, ['x']));

    expect(getState().patient).toMatchObject({
      challengedInvitationQueue,
      enrolWithEnrolmentCodesResult: [{ id: 'one' }],
    });
  });
});

test.each([
  // The member may have gone back to this form after skipping it, and the next invitation is another one.
  [
    'is still on the form',
    'invitationEmail',
    [['checkEmail', { email: 'a@work.example', challengedInvitation: { id: 'i1' } }]],
  ],
  ['has already skipped it', 'challengedEnrolmentUniqueId', []],
])('sending an invitation again opens the right screen if the member %s', async (_, routeThen, shown) => {
  playMemberService({ resend: {} });
  jest.mocked(getCurrentRouteName).mockReturnValueOnce('invitationEmail').mockReturnValueOnce(routeThen);
  const session = startSession({ ...known, patient: { ...known.patient, challengedInvitationQueue: [{ id: 'i2' }] } });
  await session.run(resendInvitation, PatientTypes.resendInvitationRequest('a@work.example', { id: 'i1' }));
  expect(jest.mocked(navigate).mock.calls).toEqual(shown);
});

const asks: ChallengedInvitation = { id: 'i1', challengeForm: { fields: [{}] } };
const mailed: ChallengedInvitation = { id: 'i1', challengeForm: { fields: [] } };

test.each([
  ['an access code', { id: 'claim_access' }, false, navigate, ['eligibilityClaimScreen']],
  ['a question', asks, false, replace, ['challengedEnrolmentUniqueId', { challengedInvitation: asks }]],
  ['an invitation by e-mail', mailed, false, navigate, ['invitationEmail', { challengedInvitation: mailed }]],
  ['the next gate, for new members', undefined, true, navigateToGeolocationCheck, []],
  ['the tabs, for others', undefined, false, reset, [{ index: 0, routes: [{ name: 'tabbar' }] }]],
])('the queue leads to %s', async (_, head, isOnboarding, road, args) => {
  const patient = { challengedInvitationQueue: head ? [head] : [], isOnboarding };
  await startSession({ patient }).run(challengedInvitationQueueNext);
  expect(road).toHaveBeenCalledWith(...args);
});
