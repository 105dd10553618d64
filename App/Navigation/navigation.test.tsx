import { configureStore } from '@reduxjs/toolkit';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { runSaga } from 'redux-saga';
import { rootReducer } from '../Store/rootReducer';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { NavProvider } from './NavProvider';
import * as nav from './navigation';
import { createCustomStackNavigator } from './shellNavigator';

const Stack = createCustomStackNavigator();
const Screen = () => null;
const store = configureStore({ reducer: rootReducer });

const stack = () => nav.navigationRef.getRootState()?.routes.map(({ name }) => name);
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 30)));
const home = { index: 0, routes: [{ name: 'home' }] };

beforeAll(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  expect(nav.getRouteNames()).toEqual([]);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={store}>
          <NavProvider>
            <Stack.Navigator>
              {['home', 'tabbar', 'account', 'profile'].map((name) => (
                <Stack.Screen key={name} name={name} component={Screen} />
              ))}
            </Stack.Navigator>
          </NavProvider>
        </Provider>
      </AppThemeProvider>,
    ),
  );
});

beforeEach(async () => {
  act(() => nav.reset(home));
  await settle();
});

test('every route and tab can be named', () => {
  expect(nav.getRouteNames().join()).toBe('home,tabbar,account,profile,browseTab,chatTab,mindTab,todayTab,moveTab');
});

test.each<[string, () => void, string[]]>([
  ['navigate goes back to a route that is there', () => nav.navigate('account'), ['home', 'account']],
  ['push opens it again', () => nav.push('account'), ['home', 'account', 'profile', 'account']],
  ['replace takes the top one away', () => nav.replace('mindTab'), ['home', 'account', 'tabbar']],
  ['pop goes back one', () => nav.pop(), ['home', 'account']],
  ['popToTop leaves the first', () => nav.popToTop(), ['home']],
])('%s', (_, step, expected) => {
  act(() => nav.push('account'));
  act(() => nav.push('profile'));
  act(step);
  expect(stack()).toEqual(expected);
});

test('a reset keeps the parameters of the focused route only', () => {
  const routes = [
    { name: 'chatTab', params: { tabName: 'Inbox' } },
    { name: 'account', params: { id: 7 } },
  ];
  act(() => nav.reset({ index: 1, routes }));
  expect(nav.navigationRef.getRootState()?.routes.map(({ params }) => params)).toEqual([
    { screen: 'chatTab' },
    { id: 7 },
  ]);
});

test('a routine goes on once its reset has taken effect', async () => {
  let seen: string[] | undefined;
  await act(async () => {
    const run = runSaga({}, function* () {
      yield* nav.syncReset({ index: 0, routes: [{ name: 'profile' }] });
      seen = stack();
    });
    expect(seen).toBeUndefined();
    await run.toPromise();
  });
  expect(seen).toEqual(['profile']);
});

test('a window that grows wide shows the side menu of the home at once', async () => {
  const resize = (clientWidth: number) =>
    act(async () => {
      Object.defineProperty(document.documentElement, 'clientWidth', { value: clientWidth, configurable: true });
      window.dispatchEvent(new Event('resize'));
    });
  const sideMenu = () => document.querySelector('[data-testid="stackMenuContainer"]');
  await resize(599);
  act(() => nav.reset({ index: 1, routes: [{ name: 'tabbar' }, { name: 'account' }] }));
  expect(sideMenu()).toBeNull();
  await resize(600);
  expect(sideMenu()).not.toBeNull();
  act(() => nav.reset(home));
  expect(sideMenu()).toBeNull();
});

describe("the browser's Back", () => {
  const back = () => {
    window.history.back();
    return settle();
  };

  test('goes back one screen, and the address never changes', async () => {
    const address = window.location.href;
    act(() => nav.push('account', { secret: 1 }));
    act(() => nav.push('profile'));
    expect(window.location.href).toBe(address);
    await back();
    expect(stack()).toEqual(['home', 'account']);
  });

  test('never brings back what a reset has taken away', async () => {
    act(() => nav.push('account'));
    act(() => nav.push('profile'));
    act(() => nav.reset({ index: 0, routes: [{ name: 'tabbar' }] }));
    await settle();
    act(() => nav.push('profile'));
    await back();
    expect(stack()).toEqual(['tabbar']);
    window.history.forward();
    await settle();
    expect(stack()).toEqual(['tabbar']);
  });
});
