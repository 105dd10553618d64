import { _Analytics } from '../Core/analytics';
import type { RouteName } from './routes';
import { type ScreenRow, screens } from './screens';
import { createScreenFocusTracker, onFocus } from './screenTracking';

const stack = (...names: string[]) => ({ index: names.length - 1, routes: names.map((name) => ({ name })) });
const tabs = (name: string) => ({ index: 0, routes: [{ name: 'tabbar', state: { ...stack('todayTab', name) } }] });

test('reports when a screen gets and loses the focus', () => {
  const seen: string[] = [];
  const track = createScreenFocusTracker({
    focus: (name) => seen.push(`+${name}`),
    blur: (name) => seen.push(`-${name}`),
  });
  for (const state of [stack('welcome'), stack('other', 'welcome'), tabs('chatTab'), stack('tabbar', 'account')]) {
    track(state);
  }
  expect(seen).toEqual(['+welcome', '+chatTab', '-welcome', '+account', '-chatTab']);
});

const row = (name: RouteName, reportedAs: string | null): ScreenRow => ({
  name,
  reportedAs,
  group: 'plain',
  screen: () => null,
});

test('reports screens by their names in analytics, and never the tab bar', () => {
  screens.add([row('tabbar', null), row('addPayment', 'payment'), row('emptyPayment', 'payment')]);
  const trackScreen = jest.spyOn(_Analytics, 'trackScreen').mockImplementation();
  const track = createScreenFocusTracker({ focus: onFocus });
  for (const state of [
    stack('tabbar'),
    tabs('todayTab'),
    stack('addPayment'),
    stack('emptyPayment'),
    stack('welcome'),
  ]) {
    track(state);
  }
  expect(trackScreen.mock.calls.flat()).toEqual(['todayScreen', 'payment', 'payment', 'welcome']);
});
