import { configureStore, type Store } from '@reduxjs/toolkit';
import type { LoginState } from '../Session/state/login';

/**
 * Simulates one browser over a month: its storage, its tabs, and the identity provider, which accepts each refresh
 * token once and ends the session if it gets one twice.
 */
const mockEntries = new Map<string, string>();
const mockSecrets = new Map<string, string>();
const mockListeners = new Set<(message: string) => void>();
const mockLocks = new Map<string, Promise<unknown>>();
const mockRestart = jest.fn();

const mockStored = (map: Map<string, string>) => ({
  get: async (name: string) => map.get(name) ?? null,
  set: async (name: string, value: string) => void map.set(name, value),
  remove: async (name: string) => void map.delete(name),
});
jest.mock('../Platform/storage', () => ({ storage: mockStored(mockEntries) }));
jest.mock('../Platform/credentials', () => ({ credentials: mockStored(mockSecrets) }));
jest.mock('../Platform/restart', () => ({ restart: mockRestart }));
jest.mock('../Platform/tabs', () => {
  let own = (_message: string) => {};
  return {
    tabs: {
      exclusively(name: string, work: () => Promise<unknown>) {
        const earlier = mockLocks.get(name) ?? Promise.resolve();
        const result = earlier.then(work, work);
        mockLocks.set(name, result);
        return result;
      },
      tell(message: string) {
        for (const listener of mockListeners) if (listener !== own) listener(message);
      },
      listen(listener: typeof own) {
        own = listener;
        mockListeners.add(listener);
        return () => mockListeners.delete(listener);
      },
    },
  };
});
jest.mock('../Platform/device', () => ({
  device: { ...jest.requireActual('../Platform/device').device, platform: 'web' },
}));
jest.mock('../Platform/flags', () => ({
  flags: {
    start: async () => {},
    hasAnswered: () => true,
    identify: () => {},
    onChange: () => () => {},
    booleanVariation: async (_: string, fallback: boolean) => fallback,
    jsonVariation: async (_: string, fallback: unknown) => fallback,
  },
}));
// Each tab needs its own copy of this module, since it keeps track of the running renewal. Lazy imports would share
// one.
jest.mock('../Session/sessionCode', () => {
  let routines: unknown;
  const sessionCode = async () => routines;
  return { sessionCode, fetchSessionCode: sessionCode, loadNow: () => (routines = require('../Session/routines')) };
});
// The logger's timer would run through all the simulated days.
jest.mock('../Core/routines/logging', () => ({ startDeviceLoggerSync: () => {} }));
jest.mock('../Navigation/navigation', () => ({
  reset: jest.fn(),
  navigate: jest.fn(),
  getCurrentRouteName: () => 'tabbar',
  navigationRef: { isReady: () => false },
}));

const HOUR = 3_600_000;

const refused: string[] = [];
let exchanges = 0;
let newest = '';

function giveTokens(sub = 'ada') {
  exchanges += 1;
  newest = `refresh-${exchanges}`;
  const claims = btoa(JSON.stringify({ sub, exchanges }));
  return { access_token: `x.${claims}.x`, id_token: 'id', refresh_token: newest, expires_in: HOUR / 1000 };
}

type Tab = Store<{ login: LoginState }>;

/** Loads the whole app again, as each browser tab does. */
async function openTab(): Promise<Tab> {
  let tab: Promise<Tab> | undefined;
  jest.isolateModules(() => {
    const createSagaMiddleware = require('redux-saga').default;
    const { rootReducer } = require('./rootReducer');
    const { root } = require('./root');
    const { persist } = require('./persistence');
    const { keepEndingTokens } = require('../Session/endingToken');
    const { StartupTypes } = require('../Core/state/app');
    require('../Session/sessionCode').loadNow();
    const routines = createSagaMiddleware();
    const store = configureStore({
      reducer: rootReducer,
      middleware: (standard) => standard({ serializableCheck: false }).concat(routines, keepEndingTokens),
    });
    routines.run(root);
    tab = persist(store).then(() => {
      store.dispatch(StartupTypes.startup());
      return store as unknown as Tab;
    });
  });
  return tab as Promise<Tab>;
}

/** Stores tokens as another tab does after signing in. */
function store({ access_token, refresh_token }: ReturnType<typeof giveTokens>) {
  mockEntries.set('persist:login', '{}');
  mockSecrets.set('login.accessToken', access_token);
  mockSecrets.set('login.refreshToken', refresh_token);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, { body } = {}) => {
    if (!String(url).endsWith('/oauth/token')) return new Response('{}');
    const { refresh_token } = JSON.parse(String(body));
    if (refresh_token === newest) return new Response(JSON.stringify(giveTokens()));
    refused.push(refresh_token);
    return new Response('{"error":"invalid_grant"}', { status: 403 });
  });
});
afterEach(() => jest.useRealTimers());

test('a member who never signs out is never asked to sign in again, and always has a valid token', async () => {
  store(giveTokens());
  const tabs: Tab[] = [];
  let awakeSince = Date.now();
  /** How long a tab had only an expired token, in milliseconds. */
  let without = 0;
  async function open() {
    const tab = await openTab();
    tabs.push(tab);
    let { tokenExpiration: end } = tab.getState().login;
    tab.subscribe(() => {
      const { tokenExpiration } = tab.getState().login;
      if (end && tokenExpiration !== end) without += Math.max(0, Date.now() - Math.max(end, awakeSince));
      end = tokenExpiration;
    });
  }

  await open();
  for (let day = 1; day <= 30; day += 1) {
    if (day === 3) await open();
    await jest.advanceTimersByTimeAsync(HOUR + day * 60_000);
    // The computer sleeps: time passes, but no timer runs.
    jest.setSystemTime(Date.now() + 20 * HOUR);
    awakeSince = Date.now();
    for (const tab of tabs) tab.dispatch({ type: 'SET_IS_CONNECTED', isConnected: true });
  }
  expect(tabs.map(({ getState }) => Boolean(getState().login.accessToken))).toEqual([true, true]);
  expect({ refused, without }).toEqual({ refused: [], without: 0 });
  expect(exchanges).toBeGreaterThan(60);
}, 30_000);

test('a tab that slept while another member signed in does not take over their tokens, and restarts', async () => {
  store(giveTokens());
  const tab = await openTab();
  await jest.advanceTimersByTimeAsync(1000);
  const { accessToken } = tab.getState().login;
  store(giveTokens('bob'));
  const before = new Map(mockSecrets);

  await jest.advanceTimersByTimeAsync(HOUR);
  expect(mockRestart).toHaveBeenCalled();
  expect(tab.getState().login.accessToken).toBe(accessToken);
  expect(mockSecrets).toEqual(before);
});

test('the next start completes an interrupted sign-out', async () => {
  mockSecrets.clear();
  mockEntries.set('persist:login', '{"deviceId":"d1","customClaims":{"email":"ada@a.example"}}');
  await openTab();
  await jest.advanceTimersByTimeAsync(1000);
  expect(mockEntries.get('persist:login')).toContain('d1');
  expect(mockEntries.get('persist:login')).not.toContain('ada');
});

test('a token renewed during a sign-out still serves to unregister the device', async () => {
  store(giveTokens());
  const tab = await openTab();
  await jest.advanceTimersByTimeAsync(1000);
  const old = `Bearer ${tab.getState().login.accessToken}`;
  const answers: number[] = [];
  const provider = fetch;
  globalThis.fetch = async (url, request) => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    if (request?.method !== 'DELETE') return provider(url, request);
    answers.push(new Headers(request.headers).get('Authorization') === old ? 401 : 200);
    return new Response('{}', { status: answers.at(-1) });
  };

  jest.setSystemTime(Date.now() + 2 * HOUR);
  tab.dispatch({ type: 'SET_IS_CONNECTED', isConnected: true });
  await jest.advanceTimersByTimeAsync(50);
  tab.dispatch({ type: 'LOGOUT' });
  await jest.advanceTimersByTimeAsync(1000);
  expect(answers).toEqual([401, 200]);
  expect(tab.getState().login.accessToken).toBeNull();
  expect(mockSecrets.size).toBe(0);
});

test('tokens that arrive while the computer sleeps are old, and are renewed at once', async () => {
  store(giveTokens());
  const before = exchanges;
  const provider = fetch;
  globalThis.fetch = async (url, request) => {
    const answer = await provider(url, request);
    if (exchanges === before + 1) jest.setSystemTime(Date.now() + 20 * HOUR);
    return answer;
  };
  await openTab();
  await jest.advanceTimersByTimeAsync(1000);
  expect(exchanges).toBe(before + 2);
});

test('a sign-out on an unstable network still removes the device', async () => {
  store(giveTokens());
  const tab = await openTab();
  await jest.advanceTimersByTimeAsync(1000);
  const provider = fetch;
  let removals = 0;
  globalThis.fetch = async (url, request) => {
    if (request?.method !== 'DELETE') return provider(url, request);
    removals += 1;
    await new Promise((resolve) => setTimeout(resolve, 100));
    if (removals === 1) throw new TypeError('no network');
    return new Response('{}');
  };
  tab.dispatch({ type: 'LOGOUT' });
  await jest.advanceTimersByTimeAsync(50);
  // The network is back before the request has failed, and no later event will report it.
  tab.dispatch({ type: 'SET_IS_CONNECTED', isConnected: true });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(removals).toBe(2);
});
