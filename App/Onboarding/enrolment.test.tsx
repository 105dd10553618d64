import { act, type ComponentType } from 'react';
import { reset } from '../Navigation/navigation';
import type { ChallengedInvitation, Organization } from '../Services/memberRecords';
import { PatientTypes } from '../Session/state/patient';
import { showScreen, testId } from '../Store/testingScreens';
import { ChallengedEnrolmentsSearchScreen } from './ChallengedEnrolmentsSearchScreen';
import { ChallengedEnrolmentUniqueIdScreen } from './ChallengedEnrolmentUniqueIdScreen';
import { ClaimAccessScreen } from './ClaimAccessScreen';
import { ClaimAccessSuccessScreen } from './ClaimAccessSuccessScreen';
import { CommitmentScreen } from './CommitmentScreen';
import { CoverageScreen } from './CoverageScreen';
import { InvitationEmailScreen } from './InvitationEmailScreen';

jest.mock('../Components/layout/Header', () => ({ Header: () => null }));
jest.mock('../Navigation/navigation', () => ({
  ...jest.requireActual('../Navigation/navigation'),
  navigate: jest.fn(),
  reset: jest.fn(),
}));

async function show(Screen: ComponentType<never>, known?: Parameters<typeof showScreen>[1], params: object = {}) {
  const goBack = jest.fn();
  const AnyScreen = Screen as ComponentType<{ navigation: object; route: object }>;
  const route = { key: 'r', name: 'route', params };
  const screen = await showScreen(<AnyScreen navigation={{ goBack }} route={route} />, known);
  return {
    ...screen,
    goBack,
    isDisabled: (id: string) => screen.isDisabled(testId(id)),
    press: (id: string) => screen.press(testId(id)),
    choose: (position: number) => screen.press('[role="checkbox"]', position),
  };
}

beforeEach(() => jest.clearAllMocks());

const organization = (name: string, en = name, fr = name): Organization => ({
  id: name,
  name,
  displayName: { en, fr },
});
const fernhill = organization('fernhill', 'Fernhill Foods', 'Aliments Fernhill');
const northvale = organization('northvale', 'Northvale Transit', 'Transport Northvale');

describe('the commitments', () => {
  const required = {
    features: { showCommitmentScreen: true },
    patient: { displayCommitmentScreen: true, profile: { eligibleServices: { legal_consults: {} } } },
  };

  test('are accepted when all are ticked', async () => {
    const { choose, isDisabled, press, actions } = await show(CommitmentScreen, required);
    for (const position of [0, 1, 2, 3]) {
      expect(isDisabled('commitment-cta-button')).toBe(true);
      await choose(position);
    }
    await choose(1);
    expect(isDisabled('commitment-cta-button')).toBe(true);
    await choose(1);
    expect(actions).toEqual([]);
    await press('commitment-cta-button');
    expect(actions[0]).toEqual(PatientTypes.submitCommitment());
  });

  test('are skipped for members without such a service', async () => {
    const { page, actions } = await show(CommitmentScreen, { ...required, patient: { displayCommitmentScreen: true } });
    expect(page.textContent).toBe('');
    expect(actions).toEqual([PatientTypes.submitCommitment()]);
  });
});

test.each([
  ['a current one, then an earlier one of the same employer', ['fernhill active', 'fernhill ended'], 1, 0],
  ['an earlier one, then a current one of the same employer', ['fernhill ended', 'fernhill active'], 1, 1],
  ['two earlier ones of the same employer', ['fernhill ended', 'fernhill ended'], 0, 2],
  ['two employers', ['fernhill active', 'northvale ended'], 1, 1],
])('the coverage page with %s', async (_, coverages, active, inactive) => {
  const eligibilityIntervals = coverages.map((coverage, index) => {
    const [name, status = ''] = coverage.split(' ');
    const record = { id: `r${index}`, organization: name === 'fernhill' ? fernhill : northvale };
    return { id: `i${index}`, status, eligibilityRecord: record };
  });
  const { page } = await show(CoverageScreen, { patient: { profile: { eligibilityIntervals } } });
  const text = page.textContent ?? '';
  expect(text.includes('Your coverage is brought to you by:')).toBe(active > 0);
  expect(text.includes('Inactive Coverages')).toBe(inactive > 0);
  expect(text.match(/Fernhill Foods|Northvale Transit/g)).toHaveLength(active + inactive);
});

describe('an access code', () => {
  const invalid = 'Your access code is invalid';

  test('is sent without surrounding spaces, in upper and lower case as typed', async () => {
    const { page, press, actions } = await show(ClaimAccessScreen, {}, { code: ' FernHill-24 ' });
    expect(page.querySelector('input')?.value).toBe(' FernHill-24 ');
    await press('BASE_NEXT_BTN');
    expect(actions).toEqual([PatientTypes.patientEnrolWithEnrolmentCodesRequest(['FernHill-24'])]);
  });

  test('can be typed again after a refusal, even when submitted with the keyboard', async () => {
    const { page, type, hitEnter, leave, dispatch, isDisabled } = await show(ClaimAccessScreen);
    await type('wrong');
    await hitEnter();
    await leave();
    expect(isDisabled('BASE_NEXT_BTN')).toBe(true);
    await dispatch(PatientTypes.patientEnrolWithEnrolmentCodesFailure(new Error('No codes were accepted')));
    expect(page.textContent).toContain(invalid);
    expect(page.querySelector('input')?.value).toBe('wrong');
    expect(isDisabled('BASE_NEXT_BTN')).toBe(false);
  });

  test('shows an error if left empty, until something is typed', async () => {
    const { page, type, leave, isDisabled } = await show(ClaimAccessScreen);
    expect(isDisabled('BASE_NEXT_BTN')).toBe(false);
    await leave();
    expect(page.textContent).toContain(invalid);
    expect(isDisabled('BASE_NEXT_BTN')).toBe(true);
    await type('f');
    expect(isDisabled('BASE_NEXT_BTN')).toBe(false);
  });
});

test.each([
  ['the next invitation', [{ id: 'i2' }], true, 'NEXT', PatientTypes.challengedInvitationQueueNext()],
  ['the next step into the app', [], true, 'NEXT', PatientTypes.onboardingDeferredEnrolmentComplete()],
  ['the tabs', [], false, 'FINISH', undefined],
])(
  'after unlocking services, the next step is %s',
  async (_, challengedInvitationQueue, isOnboarding, button, action) => {
    // The first employer has sent two invitations.
    const enrolWithEnrolmentCodesResult = [fernhill, northvale, fernhill];
    const { page, press, actions } = await show(ClaimAccessSuccessScreen, {
      patient: { challengedInvitationQueue, isOnboarding, enrolWithEnrolmentCodesResult },
    });
    expect(page.textContent?.match(/Fernhill Foods|Northvale Transit/g)).toEqual([
      'Fernhill Foods',
      'Northvale Transit',
    ]);
    await press(`BASE_${button}_BTN`);
    expect(actions).toEqual(action ? [action] : []);
    if (!action) expect(reset).toHaveBeenCalledWith({ index: 0, routes: [{ name: 'tabbar' }] });
  },
);

test('invitations are claimed in the order of the list, and can be skipped', async () => {
  const searchResult: ChallengedInvitation[] = [
    { id: 'i1', organization: fernhill },
    { id: 'i2', organization: northvale },
  ];
  const { choose, press, actions, goBack } = await show(ChallengedEnrolmentsSearchScreen, {}, { searchResult });
  for (const position of [2, 1, 0, 1]) await choose(position);
  await press('BASE_NEXT_BTN');
  expect(actions).toEqual([
    PatientTypes.challengedInvitationQueueRequest([searchResult[0] as ChallengedInvitation, { id: 'claim_access' }]),
  ]);
  await press('SKIP_FOR_NOW');
  expect(goBack).toHaveBeenCalled();
});

test("an employer's questions need all answers, and one wrong answer marks them all", async () => {
  const both = (text: string) => ({ en: text, fr: text });
  const field = (name: string) => ({
    label: both(name),
    requiredError: both(`${name} needed`),
    invalidError: both(`${name} wrong`),
  });
  const challengedInvitation = { id: 'i1', challengeForm: { fields: [field('Number'), field('Code'), field('Town')] } };
  const { page, type, hitEnter, press, actions, dispatch } = await show(
    ChallengedEnrolmentUniqueIdScreen,
    {},
    { challengedInvitation },
  );
  await type(' 42 ');
  await hitEnter();
  expect(page.textContent).not.toContain('needed');
  await type('   ', 1);
  await press('BASE_CLAIM_ACCESS_BTN');
  expect(page.textContent).toContain('Code needed');
  expect(page.textContent).not.toMatch(/(Number|Town) needed/);
  expect(actions).toEqual([]);

  await type('H2X', 1);
  await type('Montreal', 2);
  await press('BASE_CLAIM_ACCESS_BTN');
  expect(actions).toEqual([PatientTypes.challengeInvitationRequest(challengedInvitation, [' 42 ', 'H2X', 'Montreal'])]);
  await dispatch(PatientTypes.challengeInvitationFailure(new Error('Wrong')));
  for (const name of ['Number', 'Code', 'Town']) expect(page.textContent).toContain(`${name} wrong`);
  expect(page.querySelector('input')?.value).toBe(' 42 ');
});

test('an invitation is sent again once, and only to a valid address', async () => {
  const { page, type, leave, hitEnter, press, actions, isDisabled } = await show(InvitationEmailScreen, {
    patient: { challengedInvitationQueue: [{ id: 'i1' }, { id: 'i2' }] },
  });
  await type('a@b.c');
  await leave();
  await hitEnter();
  expect(page.textContent).toContain('Please enter a valid email address');
  expect(isDisabled('BASE_NEXT_BTN')).toBe(true);

  await type('ada@fernhill.example');
  await press('BASE_NEXT_BTN');
  await hitEnter();
  expect(actions).toEqual([PatientTypes.resendInvitationRequest('ada@fernhill.example')]);

  await press('SKIP_FOR_NOW');
  const secondClick = new MouseEvent('click', { bubbles: true, detail: 2 });
  await act(async () => void page.querySelector(testId('SKIP_FOR_NOW'))?.dispatchEvent(secondClick));
  expect(actions.slice(1)).toEqual([
    PatientTypes.challengedInvitationQueuePop(),
    PatientTypes.challengedInvitationQueueNext(),
  ]);
  await press('SKIP_FOR_NOW');
  expect(page.querySelector(testId('SKIP_FOR_NOW'))).toBeNull();
});
