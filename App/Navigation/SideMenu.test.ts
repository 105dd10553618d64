import { getSelectedMenuItemName } from './SideMenu';
import type { StackRoute } from './useStackRoutes';

const items = ['todayTab', 'chatTab', 'account'];
const home = {
  key: 'tabbar-1',
  name: 'tabbar',
  state: { index: 1, routes: [{ name: 'todayTab' }, { name: 'chatTab' }] },
} as StackRoute;
const route = (name: string) => ({ key: name, name });

test.each([
  ['the tab that has the focus', [home], 'chatTab'],
  ['an item that lies right above the tabs', [home, route('account')], 'account'],
  ['that item also below further screens', [home, route('account'), route('profile')], 'account'],
  ['the tab below a screen that is no item', [home, route('conversation'), route('account')], 'chatTab'],
  ['nothing while the tabs are not drawn yet', [route('tabbar')], 'tabbar'],
])('marks %s', (_, stackRoutes, selected) => {
  expect(getSelectedMenuItemName(items, { stackRoutes, stackIndex: 0 })).toBe(selected);
});
