import { _Analytics } from '../../Core/analytics';
import { StartupTypes } from '../../Core/state/app';
import { navigate } from '../../Navigation/navigation';
import { clock } from '../../Platform/clock';
import { showScreen, testId } from '../../Store/testingScreens';
import { WellBeingTypes } from '../../Wellness/state/wellBeing';
import { AppLaunchpad } from './AppLaunchpad';
import { HomeBanner } from './HomeBanner';
import { PromotedContent } from './PromotedContent';
import { QuickActions } from './QuickActions';
import { TodayHeader } from './TodayHeader';

jest.mock('../../Navigation/navigation', () => ({
  ...jest.requireActual('../../Navigation/navigation'),
  navigate: jest.fn(),
}));
jest.mock('../../Navigation/screens', () => ({
  ...jest.requireActual('../../Navigation/screens'),
  findScreen: (name: string) => ({ name }),
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const member = (profile: object) => ({
  patient: { profile: { id: 'm1', eligibleServices: {}, ...profile } } as object,
});

test('a member sees the first three quick actions that are meant for them', async () => {
  const filters = ['a', 'b', 'a', undefined, 'a'];
  const actions = filters.map((service_id, index) => ({
    id: `${index}`,
    title: `${index}`,
    icon_name: index ? 'constructor' : 'browseIcon',
    screen_name: 'chatTab',
    tab_name: index ? undefined : 'Inbox - Chat',
    service_filter: service_id ? { boolean_operator: 'OR', services: [{ service_id }] } : undefined,
  }));
  const component = { id: 'c', mobile_component_name: 'QuickActions', data: { actions } };
  const { page, press } = await showScreen(
    <QuickActions appComponent={component} />,
    member({ eligibleServices: { a: {} } }),
  );
  expect(page.textContent).toBe('023');
  await press(testId('quickAction'));
  expect(navigate).toHaveBeenCalledWith('chatTab', { tabName: 'Inbox - Chat' });
});

test('the header uses the preferred name, and shows the score when it is known', async () => {
  const { page, dispatch, find, actions } = await showScreen(
    <TodayHeader />,
    member({ givenName: 'Alexandra', preferredName: 'Alex', eligibleServices: { wellbeing_index_assessment: {} } }),
  );
  expect(page.textContent).toContain('Hi Alex');
  expect(actions).toEqual([WellBeingTypes.getLatest()]);
  const score = () => find(`${testId('wbiHeaderAction')} > div > :not([aria-hidden])`).textContent;
  expect(score).toThrow();
  for (const [assessment, shown] of [
    [{ score: 57 }, '57'],
    [{ score: 0 }, 'New'],
    [null, 'New'],
  ] as const) {
    await dispatch(WellBeingTypes.getLatestSuccess(assessment));
    expect(score()).toBe(shown);
  }
});

test('Today shows one notice at a time, and none appears later if there was none at first', async () => {
  jest.spyOn(clock, 'now').mockReturnValue(new Date(2030, 0, 15, 10).getTime());
  const busy = StartupTypes.setBusierThanUsualBannerVisible;
  const { page, press, dispatch } = await showScreen(<HomeBanner />, {
    ...member({}),
    app: { showBusierThanUsualModal: true },
  });
  expect(page.textContent).toContain('busier than usual');
  await press('[aria-label="Close"]');
  expect(page.textContent).toContain('Signed up with a work email?');
  await press('[aria-label="Close"]');
  expect(page.textContent).toBe('');
  jest.spyOn(clock, 'now').mockReturnValue(new Date(2030, 0, 16, 10).getTime());
  await dispatch(busy(false));
  await dispatch(busy(true));
  expect(page.textContent).toBe('');
});

test.each([
  ['nothing', {}, ''],
  ['a typing error', { title_en: 7, url_en: 'https://a.example' }, ''],
  ['an article', { type: 'article', title_en: 'Walk', url_en: 'https://a.example', title_fr: 'Marche' }, 'Walk'],
])('promoted content: the flag contains %s', async (_, promotedContent, expected) => {
  const reported = jest.spyOn(_Analytics, 'trackEvent').mockReturnValue();
  const { page } = await showScreen(<PromotedContent />, { features: { promotedContent } });
  expect(page.querySelector('h4')?.textContent ?? '').toBe(expected);
  expect(reported).toHaveBeenCalledTimes(expected ? 1 : 0);
});

test.each([
  ['covered here and elsewhere', { eligibleServices: { a: {} } }, ['Sarvel Health Virtual Care', 'Mendara']],
  ['covered only elsewhere', {}, []],
])('a member who is %s is offered the apps of the other editions', async (_, profile, expected) => {
  const eligibleBrands = ['qel', 'orlenza', 'northvale'];
  const { page } = await showScreen(<AppLaunchpad />, member({ eligibleBrands, ...profile }));
  const cards = Array.from(page.querySelectorAll('[role=button]'));
  expect(cards.map((card) => card.querySelector('[dir=auto]')?.textContent)).toEqual(expected);
});
