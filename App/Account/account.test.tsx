import { navigate } from '../Navigation/navigation';
import { screens } from '../Navigation/screens';
import { device } from '../Platform/device';
import { openExternal } from '../Platform/links';
import { permissions } from '../Platform/permissions';
import type { FamilyMember } from '../Services/memberRecords';
import { NotificationTypes } from '../Session/state/notifications';
import { PatientTypes } from '../Session/state/patient';
import { showScreen, testId } from '../Store/testingScreens';
import { AccountScreen } from './AccountScreen';
import { AddPaymentScreen } from './AddPaymentScreen';
import { CloseAccount } from './CloseAccount';
import { getInvitedMembers, getRegisteredMembers } from './familyLists';
import { account } from './feature';
import { NotificationsScreen } from './NotificationsScreen';
import { SecurityScreen } from './SecurityScreen';
import { changesOf, toForm } from './updateProfileForm';
import { VerifyNewEmailScreen } from './VerifyNewEmailScreen';

jest.mock('../Navigation/navigation', () => ({
  ...jest.requireActual('../Navigation/navigation'),
  navigate: jest.fn(),
}));
jest.mock('../Platform/links', () => ({ openExternal: jest.fn(async () => {}) }));

const mockToken = jest.fn();
jest.mock('../Platform/payments', () => ({
  CardField: ({ ref }: { ref: { current: unknown } }) => {
    ref.current = { createToken: mockToken };
    return null;
  },
}));

const coverage = { eligibilityIntervals: [{ id: 'e1' }] };
const card = { name: 'Ana', last4Digits: '4242', expirationMonth: 4, expirationYear: 2031 };
const adult = (id: string) => ({ id, type: 'guardian' });

beforeAll(() => screens.add([...(account.screens ?? []), { name: 'coverage', group: 'plain', screen: () => null }]));
beforeEach(() => jest.clearAllMocks());

const ALWAYS = ['COVERAGE', 'ACCOUNT', 'SECURITY', 'LEGAL'];

test.each([
  ['has no coverage', 'ios', {}, {}, ['NOTIFICATIONS']],
  ['has no coverage, in a browser', 'web', {}, {}, ['QR_CODE_APP_STORE']],
  ['is the only one covered', 'ios', coverage, {}, ['PAYMENT', 'NOTIFICATIONS', 'RATING']],
  [
    'is covered with a family',
    'web',
    coverage,
    { a: adult('a'), b: adult('b') },
    ['FAMILY', 'PAYMENT', 'QR_CODE_APP_STORE'],
  ],
  ['may add a family', 'web', { ...coverage, hasFamilyAccess: true }, {}, ['FAMILY', 'PAYMENT', 'QR_CODE_APP_STORE']],
  ['has only a card', 'ios', { creditCard: card }, {}, ['PAYMENT', 'NOTIFICATIONS']],
  [
    'has a benefit, and another resource',
    'ios',
    {
      healthResources: [
        { type: 'benefit', attributes: { name: 'jane', displayName: { en: 'Jane' } } },
        { type: 'benefit', attributes: null },
        { type: 'library' },
      ],
    },
    {},
    ['NOTIFICATIONS', 'BENEFITS'],
  ],
])('the account of a member who %s', async (_, platform, profile, members, expected) => {
  jest.replaceProperty(device, 'platform', platform as 'ios' | 'web');
  const { page } = await showScreen(<AccountScreen />, {
    patient: { profile: profile as object },
    family: { members },
    app: { showDebugFab: true },
  });
  const shown = Array.from(page.querySelectorAll<HTMLElement>('[data-testid$="_MENU_ITEM"]')).map((item) =>
    item.dataset.testid?.replace(/ACCOUNT_SCREEN_|_MENU_ITEM/g, ''),
  );
  expect(shown.sort()).toEqual([...ALWAYS, ...expected].sort());
});

test('the payment item leads to the card on file, or to the form for adding one', async () => {
  const item = testId('ACCOUNT_SCREEN_PAYMENT_MENU_ITEM');
  for (const profile of [coverage, { creditCard: card }]) {
    const { press } = await showScreen(<AccountScreen />, { patient: { profile: profile as object } });
    await press(item);
  }
  expect(jest.mocked(navigate).mock.calls).toEqual([['addPayment'], ['viewPayment']]);
});

test('a second Enter on the page that confirms a new email address does nothing', async () => {
  const changeEmailToken = { old_email: 'ana@old.example', new_email: 'ana@new.example', token: 'once' };
  const props = { navigation: { setOptions: jest.fn() } } as never as Parameters<typeof VerifyNewEmailScreen>[0];
  const { type, hitEnter, dispatch, actions } = await showScreen(<VerifyNewEmailScreen {...props} />, {
    patient: { changeEmailToken },
  });
  const sent = () => actions.filter((action) => action.type === PatientTypes.changeEmailRequest.type).length;
  await type('secret', 2);
  await hitEnter(2);
  await hitEnter(2);
  expect(sent()).toBe(1);
  // The address has changed, and the page is still sliding away.
  await dispatch(PatientTypes.setChangeEmailToken({ new_email: 'ana@new.example' }));
  await dispatch(PatientTypes.patientProfileUpdateSuccess({ email: 'ana@new.example' }));
  await hitEnter(2);
  expect(sent()).toBe(1);
});

const CHARGE = 'PATIENT_CREDIT_CARD_CHARGE';

test('a payment is charged once, after the card that was added for it, and not for an earlier card', async () => {
  const navigation = { goBack: jest.fn() };
  const route = { key: 'a', name: 'addPayment', params: { chargeId: 'ch1' } };
  const screen = <AddPaymentScreen {...({ navigation, route } as never as Parameters<typeof AddPaymentScreen>[0])} />;
  const { actions, dispatch, press } = await showScreen(screen, {
    patient: { patientCreditCardRegisterSuccess: true },
  });
  const charges = () => actions.filter(({ type }) => type === CHARGE);
  // A card that was added before this screen was opened.
  const registered = PatientTypes.patientCreditCardRegisterSuccess({
    cardholder_name: 'Ana',
    last_4_digits: '4242',
    expiration_month: 4,
    expiration_year: 2031,
  });
  await dispatch(PatientTypes.patientCreditCardRegisterRequest('tok_0'));
  await dispatch(registered);
  expect(charges()).toEqual([]);

  mockToken.mockResolvedValueOnce({ error: { code: 'invalid_number' } }).mockResolvedValue({ token: { id: 'tok_1' } });
  await press('[role=button]');
  expect(charges()).toEqual([]);
  await press('[role=button]');
  expect(actions.at(-1)).toEqual(PatientTypes.patientCreditCardRegisterRequest('tok_1', 'ch1'));
  await dispatch(registered);
  expect(charges()).toEqual([PatientTypes.patientCreditCardCharge({ chargeId: 'ch1' })]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test.each([
  ['its switch', '[role=switch]'],
  ['the card around it', testId('MFA_TOGGLE_CARD')],
])('pressing %s switches the second factor off only once', async (_, place) => {
  jest.replaceProperty(device, 'platform', 'web');
  const { actions, press } = await showScreen(<SecurityScreen />, {
    patient: { userInfo: { user_metadata: { mfa_enabled: true } } },
  });
  await press(place);
  expect(actions.map(({ type }) => type)).toEqual(['TOGGLE_MFA_REQUEST']);
});

test.each([true, false])('a notification that is %s is switched to the opposite', async (isWanted) => {
  jest.spyOn(permissions, 'notificationStatus').mockResolvedValue('granted');
  const { press, actions } = await showScreen(<NotificationsScreen />, {
    notifications: { preferences: { data: { importantAnnouncements: isWanted } } },
  });
  await press(testId('notificationsimportantAnnouncements'));
  expect(actions).toContainEqual(
    NotificationTypes.updateNotificationPreference({ important_announcements: !isWanted }),
  );
});

test('the e-mail that asks to close an account contains its address, even with special characters', async () => {
  const { press } = await showScreen(<CloseAccount />, { patient: { profile: { email: 'a&b?c=d@home.example' } } });
  await press('[role=button]');
  const [url = ''] = jest.mocked(openExternal).mock.lastCall ?? [];
  expect(new URL(url).searchParams.get('subject')).toBe('Tessarin - Account closure request');
  expect(new URL(url).searchParams.get('body')).toContain('My login email is a&b?c=d@home.example and');
});

test('the family list has children and adults with an account; invited adults are listed separately', () => {
  const members = Object.fromEntries(
    [
      { id: '7', type: 'guardian' },
      { id: 'without word of an account', type: 'guardian' },
      { id: 'invited', type: 'guardian', authId: null },
      { id: 'child', type: 'child', authId: null },
    ].map((member): [string, FamilyMember] => [member.id, member]),
  );
  const ids = (list: FamilyMember[]) => list.map(({ id }) => id);
  // The member's own record may have the id as a number.
  expect(ids(getRegisteredMembers(members, 7 as never))).toEqual(['without word of an account', 'child']);
  expect(ids(getInvitedMembers(members))).toEqual(['invited']);
});

test.each([
  ['a phone number in another format', { phoneNumber: '(514) 555-0134' }, {}],
  ['a deleted preferred name', { preferredName: ' ' }, { preferredName: '' }],
  [
    'another gender, which removes the description',
    { genderIdentity: 'female' },
    { genderIdentity: 'female', genderIdentityDescription: null },
  ],
  [
    'several changes',
    { pronouns: 'she ', jurisdiction: 'ON', preferredLanguage: 'fr' },
    { pronouns: 'she', residesIn: 'ON', preferred_language: 'fr' },
  ],
])('only changes to the profile are sent: %s', (_, changes, sent) => {
  const opened = toForm({
    preferredName: 'May',
    residesIn: 'QC',
    phoneNumber: '5145550134',
    genderIdentity: 'prefer_to_self_identify',
    genderIdentityDescription: 'myself',
  } as Parameters<typeof toForm>[0]);
  expect(changesOf({ ...opened, ...changes }, opened)).toEqual(sent);
});
