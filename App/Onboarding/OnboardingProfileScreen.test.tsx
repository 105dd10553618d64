import { toast } from '../Components/windows/toasts';
import { isCalendarDay, isChild, isOldEnough } from '../Core/dateHelpers';
import { clock } from '../Platform/clock';
import { PatientTypes } from '../Session/state/patient';
import { showScreen } from '../Store/testingScreens';
import { OnboardingProfileScreen } from './OnboardingProfileScreen';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['2012-02-29', true, true],
  ['2012-03-01', true, true],
  ['2012-03-02', true, false],
  ['2011-02-29', false, true],
  ['2011-2-3', false, true],
  ['05/03/2011', false, false],
  ['', false, false],
])('on 1 March 2026, "%s" is a valid day: %s, and its person is old enough: %s', (text, isDay, isOld) => {
  jest.spyOn(clock, 'now').mockReturnValue(new Date(2026, 2, 1, 9).getTime());
  expect([isCalendarDay(text), isOldEnough(text)]).toEqual([isDay, isOld]);
  // Every valid day belongs to either a child or an adult, and the 14th birthday makes the difference.
  expect(isChild(text)).toBe(isDay && !isOld);
});

const profile = {
  givenName: ' Ada ',
  familyName: 'Roy',
  dateOfBirth: '1988-03-14',
  residesIn: 'QC',
  phoneNumber: '(514) 555-0100',
  preferred_language: 'fr',
};
const next = '[role=button]';

test('after a "yes" without a name, "no" is enough to continue', async () => {
  const { press, isDisabled, actions } = await showScreen(<OnboardingProfileScreen />, { patient: { profile } });
  await press('[role=radio]', 3);
  await press('[role=radio]', 0);
  expect(isDisabled(next)).toBe(true);
  await press('[role=radio]', 1);
  expect(isDisabled(next)).toBe(false);
  await press(next);
  expect(actions).toEqual([
    PatientTypes.patientProfileBasicUpdateRequest({
      ...profile,
      givenName: 'Ada',
      phoneNumber: '5145550100',
      preferredName: null,
      pronouns: null,
    }),
    PatientTypes.setIsOnboarding(true),
  ]);
});

test('a mobile number without a digit is refused, because an empty one would be saved', async () => {
  const { page, press, type, isDisabled } = await showScreen(<OnboardingProfileScreen />, { patient: { profile } });
  await press('[role=radio]', 1);
  await press('[role=radio]', 3);
  await type('abc', 3);
  expect(isDisabled(next)).toBe(true);
  expect(page.textContent).toContain('Please enter a valid mobile number');
  await type('514 555-0134', 3);
  expect(isDisabled(next)).toBe(false);
});

test('the stored pronouns are sent back unchanged if the form does not ask for them', async () => {
  const { press, actions } = await showScreen(<OnboardingProfileScreen />, {
    patient: { profile: { ...profile, pronouns: 'she/her' } },
    features: { pronounDisplay: false },
  });
  await press('[role=radio]', 1);
  await press(next);
  expect(actions[0]).toMatchObject({ patient: { pronouns: 'she/her' } });
});

test.each([
  ['refuses', PatientTypes.patientProfileUpdateFailure(), 1],
  ['accepts', PatientTypes.patientProfileUpdateSuccess({ givenName: 'Ada' }), 0],
])('the member sees a message only if the service refuses the profile: it %s it', async (_, answer, times) => {
  const show = jest.spyOn(toast, 'show').mockReturnValue();
  const { press, dispatch } = await showScreen(<OnboardingProfileScreen />, { patient: { profile } });
  await press('[role=radio]', 1);
  await press('[role=radio]', 3);
  await press(next);
  await dispatch(answer);
  expect(show).toHaveBeenCalledTimes(times);
});
