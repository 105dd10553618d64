import { act } from 'react';
import { runSaga } from 'redux-saga';
import { backSteps } from './backSteps';
import * as nav from './navigation';
import { drawStack } from './testStack';

const Screen = () => null;

const stack = () => nav.navigationRef.getRootState()?.routes.map(({ name }) => name);
const pause = () => act(() => new Promise((resolve) => setTimeout(resolve, 5)));
/** Waits until the browser's history matches the app, since the browser updates it asynchronously. */
async function settle() {
  const hasFollowed = () => {
    const state = nav.navigationRef.getRootState();
    return state && window.history.state?.id === backSteps(state);
  };
  do await pause();
  while (!hasFollowed());
}
const home = { index: 0, routes: [{ name: 'home' }] };

beforeAll(async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  expect(nav.getRouteNames()).toEqual([]);
  await drawStack(Object.fromEntries(['home', 'tabbar', 'account', 'profile'].map((name) => [name, Screen])));
});

beforeEach(async () => {
  act(() => nav.reset(home));
  await settle();
});

test('the names of all routes and tabs are known', () => {
  expect(nav.getRouteNames().join()).toBe('home,tabbar,account,profile,browseTab,chatTab,mindTab,todayTab,moveTab');
});

test.each<[string, () => void, string[]]>([
  ['navigate goes back to a route in the stack', () => nav.navigate('account'), ['home', 'account']],
  ['push opens it again', () => nav.push('account'), ['home', 'account', 'profile', 'account']],
  ['replace removes the top one', () => nav.replace('mindTab'), ['home', 'account', 'tabbar']],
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

test('a routine continues after its reset has taken effect', async () => {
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

test('a window that becomes wide shows the side menu at once', async () => {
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
  async function go(steps: 1 | -1) {
    const gone = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }));
    window.history.go(steps);
    await act(() => gone);
    await settle();
  }

  test('goes back one screen, and the address never changes', async () => {
    const address = window.location.href;
    act(() => nav.push('account' as string, { secret: 1 }));
    act(() => nav.push('profile'));
    expect(window.location.href).toBe(address);
    await go(-1);
    expect(stack()).toEqual(['home', 'account']);
  });

  test('never brings back screens that a reset has removed', async () => {
    act(() => nav.push('account'));
    act(() => nav.push('profile'));
    act(() => nav.reset({ index: 0, routes: [{ name: 'tabbar' }] }));
    await settle();
    act(() => nav.push('profile'));
    await go(-1);
    expect(stack()).toEqual(['tabbar']);
    await go(1);
    expect(stack()).toEqual(['tabbar']);
  });
});
