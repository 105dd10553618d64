import { Text } from 'react-native';
import { contentActions } from '../Home/state/content';
import type { LayoutScreen } from '../Home/state/layout';
import { showScreen } from '../Store/testingScreens';
import { RootScreens } from './routes';
import { type Member, primaryTabs, secondaryTabs, usePrimaryTabs } from './tabs';

const Screen = () => null;
const screens = Object.values(RootScreens).map((name) => ({ name, component: Screen }));
const newMember: Member = { eligibleServices: {}, hasBeenInCare: false, hasUnreadChannels: false };

const tab = (mobile_scene_key: string, more: Partial<LayoutScreen> = {}): LayoutScreen => ({
  mobile_scene_key,
  ...more,
});
const forServices = (boolean_operator: string, ...ids: string[]) => ({
  service_filter: { boolean_operator, services: ids.map((service_id) => ({ service_id })) },
});
const names = (layout: LayoutScreen[], member = newMember) =>
  primaryTabs(layout, member, screens).map(({ name }) => name);

test('the layout decides which tabs exist, and their order', () => {
  expect(names([])).toEqual([]);
  expect(names([tab('browseTab'), tab('shopTab'), tab('todayTab')])).toEqual(['browseTab', 'todayTab']);
});

test('a tab that the layout lists twice appears once', () => {
  const tabs = primaryTabs([tab('moveTab', { title: 'Move' }), tab('moveTab', { title: 'Again' })], newMember, screens);
  expect(tabs.map(({ options }) => options.title)).toEqual(['Move']);
});

test.each([
  ['no filter', {}, [], true],
  ['an unknown operator', forServices('NOT', 'a'), [], true],
  ['any of the services, none eligible', forServices('OR', 'a', 'b'), ['c'], false],
  ['any of the services, one eligible', forServices('OR', 'a', 'b'), ['b'], true],
  ['all of the services, one missing', forServices('AND', 'a', 'b'), ['b'], false],
  ['all of the services', forServices('AND', 'a', 'b'), ['b', 'a'], true],
])('a tab with this filter: %s', (_, filter, eligible, isShown) => {
  const eligibleServices = Object.fromEntries(eligible.map((id) => [id, null]));
  expect(names([tab('moveTab', filter)], { ...newMember, eligibleServices })).toEqual(isShown ? ['moveTab'] : []);
});

test('members who have had care keep the chat, but no other tab', () => {
  const layout = [tab('mindTab', forServices('OR', 'a')), tab('chatTab', forServices('OR', 'a'))];
  expect(names(layout)).toEqual([]);
  expect(names(layout, { ...newMember, hasBeenInCare: true })).toEqual(['chatTab']);
});

test('a tab without a title shows its name, and unread messages mark only the chat', () => {
  const layout = [tab('moveTab', { title: '' }), tab('chatTab', { title: 'Chat' })];
  const tabs = primaryTabs(layout, { ...newMember, hasUnreadChannels: true }, screens);
  expect(tabs.map(({ options }) => [options.tabBarLabel, options.tabBarBadge])).toEqual([
    ['moveTab', null],
    ['Chat', true],
  ]);
  expect(tabs.map(({ options }) => options.tabBarAccessibilityLabel)).toEqual([undefined, 'Chat, Unread Messages']);
});

test('the side menu lists the well-being score for members who have it', () => {
  const listed = (services: object) => secondaryTabs({ ...services }).map(({ name }) => name);
  expect(listed({ wellbeing_index_assessment: null })).toEqual(['account']);
  expect(listed({ wellbeing_index_assessment: {} })).toEqual(['account', 'wellBeingIndex']);
});

const Listed = () => <Text>{usePrimaryTabs().map(({ options }) => options.title)}</Text>;

test('a member without any tab in the layout still has Today', async () => {
  const { page, dispatch } = await showScreen(<Listed />);
  await dispatch(contentActions.openNextLayout());
  expect(page.textContent).toBe('');
  const layout = { id: 'l1', screens: [tab('moveTab', forServices('OR', 'a'))] };
  await dispatch(contentActions.getLayoutSuccess({ layout }));
  expect(page.textContent).toBe('Today');
});
