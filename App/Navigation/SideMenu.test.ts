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
  ['that item even below other screens', [home, route('account'), route('profile')], 'account'],
  ['the tab if the screen right above is not an item', [home, route('conversation'), route('account')], 'chatTab'],
  ['nothing while the tabs are not rendered yet', [route('tabbar')], 'tabbar'],
])('selects %s', (_, stackRoutes, selected) => {
  expect(getSelectedMenuItemName(items, { stackRoutes, stackIndex: 0 })).toBe(selected);
});
