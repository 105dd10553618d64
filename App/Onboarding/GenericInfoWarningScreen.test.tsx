import { AppConfig } from '../Config/AppConfig';
import { navigate } from '../Navigation/navigation';
import { openExternal } from '../Platform/links';
import { showScreen, testId } from '../Store/testingScreens';
import { Images } from '../Themes';
import { GenericInfoWarningScreen } from './GenericInfoWarningScreen';
import { ButtonActions, infoWarningConfigs } from './infoWarnings';

jest.mock('../Platform/links', () => ({ openExternal: jest.fn(async () => {}) }));
jest.mock('../Navigation/navigation', () => ({ navigate: jest.fn(), reset: jest.fn() }));

const navigation = { goBack: jest.fn(), pop: jest.fn() };

async function show(name: string, params?: object) {
  const route = { key: name, name, params };
  const screen = await showScreen(<GenericInfoWarningScreen navigation={navigation as never} route={route} />);
  const buttons = Array.from(screen.page.querySelectorAll('[role=button]'), ({ textContent }) => textContent);
  return { ...screen, buttons };
}

beforeEach(() => jest.clearAllMocks());

test.each([
  ['infoWarning_invitedEmailError', ['Try Again', 'Call Support', 'More Info']],
  ['infoWarning_invitedEmailErrorWithOrgEnrolmentCode', ['Try Again', 'I have an access code', 'Call Support']],
  ['infoWarning_uniqueIdError', ['Try Again', 'Call Support', 'More Info']],
  ['infoWarning_multipleMatches', ['Contact Us']],
  ['infoWarning_needHelp', ['Try Again', 'Call Support', 'More Info']],
  ['infoWarning_enrolmentCode', ['Try Again', 'Contact Support']],
  ['infoWarning_unknownError', ['Try Again', 'Call Support']],
  ['infoWarning_notInvitedByEmail', ['Contact us']],
  ['infoWarning_noInvitationsFound', ['Contact Support']],
])('%s offers a way to continue, and a phone call only if there is a support number', async (name, offered) => {
  await AppConfig.overrideKey('PHONE_NUMBERS', { support: '+15145550100' });
  expect((await show(name)).buttons).toEqual(offered);
  await AppConfig.overrideKey('PHONE_NUMBERS', {} as never);
  const { page, buttons } = await show(name);
  expect(buttons).toEqual(offered.filter((title) => title !== 'Call Support'));
  // Missing texts would show their keys.
  expect(page.textContent).not.toMatch(/Screen\.|Common\.|{{/);
  expect(Object.keys(infoWarningConfigs)).toContain(name);
});

test.each([
  [undefined, 1, []],
  [{ popBy: 1 }, 1, []],
  [{ popBy: 3 }, 0, [[3]]],
])('"Try Again" with %j goes back the right number of screens', async (params, stepsBack, pops) => {
  const { press } = await show('infoWarning_unknownError', params);
  await press(testId('BASE_TRY_AGAIN_BTN'));
  expect(navigation.goBack).toHaveBeenCalledTimes(stepsBack);
  expect(navigation.pop.mock.calls).toEqual(pops);
});

test('a given page replaces the one that belongs to the route', async () => {
  const buttons = [{ title: 'Enter it', action: ButtonActions.enrolmentCode }];
  const errorConfig = { icon: Images.logoBlue, title: 'Have a code?', buttons };
  const { page, press } = await show('infoWarning_unknownError', { errorConfig });
  expect(page.textContent).toBe('Have a code?Enter it');
  await press(testId('BASE_ENTER_IT_BTN'));
  expect(navigate).toHaveBeenCalledWith('enrolmentCode');
});

test('"More Info" opens the help page', async () => {
  const { press } = await show('infoWarning_needHelp');
  await press(testId('BASE_MORE_INFO_BTN'));
  expect(openExternal).toHaveBeenCalledWith(AppConfig.URLS.HELP_AND_SUPPORT.en);
});
