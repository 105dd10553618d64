import { NavigationContext } from '@react-navigation/native';
import type { ComponentProps } from 'react';
import { Text } from 'react-native';
import { _Analytics } from '../Core/analytics';
import { _Sprig } from '../Core/surveys';
import type { HistoryState } from '../Messaging/state/history';
import { navigate } from '../Navigation/navigation';
import type { TabName } from '../Navigation/routes';
import { showScreen } from '../Store/testingScreens';
import { CmsAppTabScreen } from './CmsAppTabScreen';
import { navigateToCms } from './contentItems';
import { HelpButtonComponent } from './HelpButtonComponent';
import { type HomeWidgetProps, homeWidgets } from './homeWidgets';
import { contentActions } from './state/content';
import type { LayoutComponent, LayoutTab } from './state/layout';
import { TodayScreen } from './TodayScreen';
import { QuickActions } from './today/QuickActions';
import { useTabButton } from './useTabButton';

jest.mock('../Navigation/navigation', () => ({
  ...jest.requireActual('../Navigation/navigation'),
  navigate: jest.fn(),
}));

const seen = jest.spyOn(_Analytics, 'trackScreen').mockReturnValue();
const surveyed = jest.spyOn(_Sprig, 'track').mockReturnValue();

const Widget = ({ appComponent, contentId = '' }: HomeWidgetProps) => (
  <Text>{`[${appComponent?.mobile_component_name}${contentId}]`}</Text>
);
Object.assign(homeWidgets, {
  InboxScreen: Widget,
  GetCareScreen: Widget,
  CarePlansScreen: Widget,
  RecentCarePlans: Widget,
  Habits: Widget,
});

beforeEach(() => jest.clearAllMocks());

const forNobody = { boolean_operator: 'OR', services: [] };
const component = (mobile_component_name: string, more: Partial<LayoutComponent> = {}): LayoutComponent => ({
  id: mobile_component_name,
  mobile_component_name,
  ...more,
});
const subTab = (name: string, widget: string, more: Partial<LayoutTab> = {}): LayoutTab => ({
  id: name,
  name,
  title: name,
  component: component(widget, { data: { id: '#1' } }),
  ...more,
});

type History = Partial<Pick<HistoryState, 'orderedEpisodes' | 'completedCarePlans' | 'hasUnreadChannels'>>;

async function show(name: TabName, history: History, tabName?: string) {
  const setParams = jest.fn();
  const Screen = name === 'todayTab' ? TodayScreen : CmsAppTabScreen;
  const setOptions = jest.fn();
  const navigation = { setParams, setOptions, isFocused: () => true, addListener: () => () => {} };
  const screen = { navigation, route: { key: name, name, params: { tabName } } };
  const { page, dispatch } = await showScreen(
    <NavigationContext value={navigation as never}>
      <Screen {...(screen as never as ComponentProps<typeof Screen>)} />
    </NavigationContext>,
    { history },
  );
  return {
    page,
    setParams,
    setOptions,
    receive(parts: { tabs?: LayoutTab[]; components?: LayoutComponent[] }) {
      const layout = { id: 'l1', screens: [{ mobile_scene_key: name, ...parts }] };
      return dispatch(contentActions.getLayoutSuccess({ layout }));
    },
  };
}

const chatTabs = [
  subTab('Get Care - Chat', 'GetCareScreen'),
  subTab('Inbox - Chat', 'InboxScreen', { service_filter: forNobody }),
  subTab('Care Plans - Chat', 'CarePlansScreen', { service_filter: forNobody }),
  subTab('Ahead of this version of the app', 'Unknown'),
];
const titles = (page: HTMLElement) =>
  Array.from(page.querySelectorAll('[role="tab"]')).map((tab) => tab.textContent ?? '');

test.each<[string, History, string[]]>([
  ['nothing from before', {}, []],
  ['a conversation', { orderedEpisodes: ['e1'] }, ['Get Care - Chat', 'Inbox - Chat']],
  ['a completed care plan', { completedCarePlans: [{ id: 'p1' }] }, ['Get Care - Chat', 'Care Plans - Chat']],
])('a member whose services have ended, but who has %s, keeps the sub-tabs for it', async (_, history, expected) => {
  const { page, receive } = await show('chatTab', history);
  await receive({ tabs: chatTabs });
  expect(titles(page)).toEqual(expected);
  expect(page.textContent).toContain('[GetCareScreen#1]');
});

test("the header shows the open sub-tab's button, or else help on the Mind tab", async () => {
  const own = () => null;
  homeWidgets.CmsFeedScreen = () => {
    useTabButton(own);
    return null;
  };
  const tabs = [subTab('Toolkits - Mind', 'GetCareScreen'), subTab('Calm - Mind', 'CmsFeedScreen')];
  const buttonOn = async (name: TabName, tabName: string) => {
    const { receive, setOptions } = await show(name, {}, tabName);
    await receive({ tabs });
    return setOptions.mock.lastCall?.[0].headerRight;
  };
  expect(await buttonOn('mindTab', 'Calm - Mind')).toBe(own);
  expect((await buttonOn('mindTab', 'Toolkits - Mind'))?.().type).toBe(HelpButtonComponent);
  expect(await buttonOn('browseTab', 'Toolkits - Mind')).toBeUndefined();
});

test("a layout that arrives late opens its first sub-tab, but doesn't take the member to another tab", async () => {
  const { setParams, receive } = await show('chatTab', {});
  expect(setParams).not.toHaveBeenCalled();
  await receive({ tabs: chatTabs });
  expect(setParams).toHaveBeenCalledWith({ tabName: 'Get Care - Chat' });
  expect(navigate).not.toHaveBeenCalled();
});

test('the sub-tab of the route is open and reported, and only the inbox shows a dot for unread messages', async () => {
  const history = { orderedEpisodes: ['e1'], hasUnreadChannels: true };
  const { page, setParams, receive } = await show('chatTab', history, 'Inbox - Chat');
  await receive({ tabs: chatTabs });
  expect(page.textContent).toContain('[InboxScreen#1]');
  expect(page.querySelector('[data-testid="highlightedTab"]')?.textContent).toBe('Inbox - Chat');
  const dots = Array.from(page.querySelectorAll('[data-testid="TAB_NEW_CONTENT"]'));
  expect(dots.map((dot) => dot.closest('[role="tab"]')?.textContent)).toEqual(['Inbox - Chat']);
  expect(seen.mock.calls).toEqual([['Inbox - Chat']]);
  expect(surveyed.mock.calls).toEqual([['SCREEN_VIEW_Inbox - Chat']]);
  expect(setParams).not.toHaveBeenCalled();
});

test('Today shows the widgets of the layout, in order, that the member may see and the app has', async () => {
  const { page, receive } = await show('todayTab', { completedCarePlans: [{ id: 'p1' }] });
  await receive({
    components: [
      component('RecentCarePlans', { service_filter: forNobody }),
      component('Browse'),
      component('GetCareScreen', { service_filter: forNobody }),
      component('Habits'),
    ],
  });
  expect(page.textContent).toBe('[RecentCarePlans][Habits]');
});

test.each([
  ['an article', {}, 'cmsScreen', { analyticsName: 'DiscoverNewContentScreen: a1', screenUri: 'Rest', locale: 'fr' }],
  ['a video', { video: {} }, 'cmsVideoScreen', { title: 'Rest', services: [{ service_id: 's1' }] }],
  ['an audio with a picture', { audio: {}, video: {} }, 'cmsAudioScreen', { title: 'Rest', showShareButton: true }],
])('%s of the library opens on the right screen', (_, media, route, params) => {
  const service_filter = { boolean_operator: 'OR', services: [{ service_id: 's1' }] };
  const item = { id: 'a1', title: 'Rest', locale: 'fr', service_filter, ...media };
  navigateToCms(item, 'Rest', 'DiscoverNewContentScreen');
  expect(jest.mocked(navigate).mock.calls).toEqual([[route, expect.objectContaining({ id: 'a1', ...params })]]);
});

test.each([
  [
    ['todayTab', 'chatTab'],
    ['chatTab', { tabName: 'Get Care' }],
  ],
  [['todayTab'], ['serviceCategory', { name: 'Mental Health' }]],
])('with the tabs %j a quick action leads to care', async (routeNames, expected) => {
  const widget = {
    id: 'quick',
    data: { actions: [{ id: 'a1', name: 'chat', title: 'Chat', screen_name: 'chatTab', tab_name: 'Get Care' }] },
  } as never;
  const navigation = { getState: () => ({ routeNames }) } as never;
  const forMember = { boolean_operator: 'OR', services: [{ service_id: 'referrals' }] };
  const serviceCategories = [
    { id: 'c1', name: 'Nutrition', title: '', service_filter: forNobody },
    { id: 'c2', name: 'Mental Health', title: '', service_filter: forMember },
  ];
  const { page } = await showScreen(<QuickActions appComponent={widget} navigation={navigation} />, {
    content: { serviceCategories },
    patient: { profile: { eligibleServices: { referrals: {} } } },
  });
  page.querySelector<HTMLElement>('[data-testid="quickAction"]')?.click();
  expect(navigate).toHaveBeenCalledWith(...expected);
});
