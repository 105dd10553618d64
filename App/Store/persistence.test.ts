import { configureStore } from '@reduxjs/toolkit';
import { credentials } from '../Platform/credentials';
import { errors } from '../Platform/errors';
import { storage } from '../Platform/storage';
import { persist } from './persistence';
import { restorable } from './restore';
import { rootReducer } from './rootReducer';

jest.mock('../Platform/storage', () => ({ storage: { get: jest.fn(), set: jest.fn(), remove: jest.fn() } }));
jest.mock('../Platform/credentials', () => ({ credentials: { get: jest.fn(), set: jest.fn(), remove: jest.fn() } }));
jest.mock('../Platform/errors', () => ({ errors: { captureException: jest.fn() } }));

type Login = { accessToken: string | null; deviceId: string | null; fetching: boolean };
const INITIAL: Login = { accessToken: null, deviceId: null, fetching: false };
const slices = { login: { secrets: ['accessToken'], without: ['fetching'] }, patient: {} };

let entries: Record<string, string>;
let secrets: Record<string, string>;

const keep = (held: () => Record<string, string>, double: typeof storage | typeof credentials) => {
  jest.mocked(double.get).mockImplementation(async (key) => held()[key] ?? null);
  jest.mocked(double.set).mockImplementation(async (key, value) => {
    held()[key] = value;
  });
  jest.mocked(double.remove).mockImplementation(async (key) => {
    delete held()[key];
  });
};

beforeEach(() => {
  jest.clearAllMocks();
  entries = { reducerVersion: '5.0' };
  secrets = {};
  keep(() => entries, storage);
  keep(() => secrets, credentials);
});

const createStore = () =>
  configureStore({
    reducer: restorable((state: { login: Login; patient: object } | undefined, action: { type: string }) => {
      const { login, patient } = state ?? { login: INITIAL, patient: {} };
      return { login: action.type === 'LOGIN' ? { ...login, ...(action as object) } : login, patient };
    }),
  });

const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

test('a member is still signed in after a restart, and the token is kept only in the secure storage', async () => {
  const first = createStore();
  await persist(first, slices);
  first.dispatch({ type: 'LOGIN', accessToken: 'secret', deviceId: 'phone', fetching: true });
  await settled();
  expect(JSON.stringify(entries)).not.toContain('secret');

  const second = createStore();
  await persist(second, slices);
  expect(second.getState().login).toMatchObject({ accessToken: 'secret', deviceId: 'phone', fetching: false });

  second.dispatch({ type: 'LOGIN', accessToken: null });
  await settled();
  expect(secrets).toEqual({});
});

test('a new version of the app deletes member state that an older one has stored', async () => {
  entries = { reducerVersion: '4.9', 'persist:patient': '{"id":"7"}', 'persist:login': '{"deviceId":"phone"}' };
  const store = createStore();
  await persist(store, slices);
  expect(store.getState()).toEqual({ login: { ...INITIAL, deviceId: 'phone' }, patient: {} });
  expect(entries).toEqual({ reducerVersion: '5.0', 'persist:login': '{"deviceId":"phone"}' });
});

test('a device too full to store the new version keeps its member signed in', async () => {
  entries = { reducerVersion: '4.9', 'persist:login': '{"deviceId":"phone"}' };
  jest.mocked(storage.set).mockRejectedValue(new Error('full'));
  const store = createStore();
  await persist(store, slices);
  expect(store.getState().login.deviceId).toBe('phone');
});

test('data that a full device refused is written when there is space again', async () => {
  const store = createStore();
  await persist(store, slices);
  jest.mocked(credentials.set).mockRejectedValueOnce(new Error('full'));
  store.dispatch({ type: 'LOGIN', accessToken: 'secret' });
  await settled();
  expect(secrets).toEqual({});
  store.dispatch({ type: 'ANY' });
  await settled();
  expect(secrets).toEqual({ 'login.accessToken': 'secret' });
});

test('a corrupt entry affects only its slice, and the app starts even if storage is blocked', async () => {
  entries = { reducerVersion: '5.0', 'persist:login': '{"deviceId":', 'persist:patient': '{"id":"7"}' };
  const corrupt = createStore();
  await persist(corrupt, slices);
  expect(corrupt.getState()).toEqual({ login: INITIAL, patient: { id: '7' } });
  expect(errors.captureException).toHaveBeenCalledTimes(1);

  jest.mocked(storage.get).mockRejectedValue(new Error('blocked'));
  jest.mocked(storage.set).mockRejectedValue(new Error('full'));
  const blocked = createStore();
  await persist(blocked, slices);
  blocked.dispatch({ type: 'LOGIN', deviceId: 'a' });
  await settled();
  blocked.dispatch({ type: 'LOGIN', deviceId: 'b' });
  await settled();
  expect(blocked.getState().login.deviceId).toBe('b');
});

test('a damaged value resets only itself', async () => {
  const damaged = {
    'persist:content': '{"layout":null,"serviceFeatures":{"data":"x"},"serviceCategories":[{"id":"c1"}]}',
    'persist:patient': '{"profile":"x","idCardUrl":"card"}',
  };
  entries = { reducerVersion: '5.0', ...damaged };
  const store = configureStore({ reducer: rootReducer });
  const { content, patient } = store.getState();
  await persist(store, { content: {}, patient: {} });
  expect(store.getState()).toMatchObject({
    content: { ...content, serviceCategories: [{ id: 'c1' }] },
    patient: { ...patient, idCardUrl: 'card' },
  });
});

test('a request flag inside another field is left out by its path', async () => {
  const notifications = { preferences: { loading: true, data: { habitReminders: true } } };
  const store = configureStore({ reducer: () => ({ notifications }) });
  await persist(store, { notifications: { without: ['preferences.loading'] } });
  store.dispatch({ type: 'ANY' });
  await settled();
  expect(Object.values(entries)).toContain('{"preferences":{"data":{"habitReminders":true}}}');
});

describe('several tabs or members', () => {
  const tokenOf = (sub: string) => `x.${btoa(JSON.stringify({ sub }))}.x`;
  const shared = { login: { secrets: ['accessToken'] }, patient: { isPersonal: true } } as const;

  test('a member’s data is restored only for that member', async () => {
    const first = createStore();
    await persist(first, shared);
    first.dispatch({ type: 'LOGIN', accessToken: tokenOf('ada') });
    await settled();
    entries['persist:patient'] = JSON.stringify({ ...JSON.parse(entries['persist:patient'] ?? ''), name: 'Ada' });

    for (const [sub, patient] of [
      ['ada', { name: 'Ada' }],
      ['bob', {}],
      [undefined, {}],
    ] as const) {
      secrets = sub ? { 'login.accessToken': tokenOf(sub) } : {};
      const next = createStore();
      await persist(next, shared);
      expect(next.getState().patient).toEqual(patient);
    }
  });

  test('after signing out, nothing about the member stays stored', async () => {
    const store = createStore();
    await persist(store, shared);
    store.dispatch({ type: 'LOGIN', accessToken: tokenOf('ada') });
    await settled();
    expect(entries['persist:patient']).toContain('ada');
    store.dispatch({ type: 'LOGIN', accessToken: null });
    await settled();
    expect(entries).not.toHaveProperty('persist:patient');
  });

  async function signOutWhileSecretsAreLost() {
    const store = createStore();
    await persist(store, shared);
    store.dispatch({ type: 'LOGIN', accessToken: tokenOf('ada') });
    await settled();
    const lost = new Error('lost');
    jest.mocked(credentials.get).mockRejectedValue(lost);
    jest.mocked(credentials.remove).mockRejectedValue(lost);
    store.dispatch({ type: 'LOGIN', accessToken: null });
    await settled();
  }

  test('a member who signs out while the secure storage fails stays signed out when it works again', async () => {
    await signOutWhileSecretsAreLost();
    for (const isBack of [false, true]) {
      if (isBack) keep(() => secrets, credentials);
      const next = createStore();
      await persist(next, shared);
      expect(next.getState().login.accessToken).toBeNull();
      next.dispatch({ type: 'ANY' });
      await settled();
    }
    expect(secrets).toEqual({});
    expect(entries).toHaveProperty('persist:login');
  });

  test('the next member replaces the token of one who signed out while the secure storage failed', async () => {
    await signOutWhileSecretsAreLost();
    const next = createStore();
    await persist(next, shared);
    keep(() => secrets, credentials);
    next.dispatch({ type: 'LOGIN', accessToken: tokenOf('bob') });
    await settled();
    expect(secrets).toEqual({ 'login.accessToken': tokenOf('bob') });
  });

  test('a tab with older data does not overwrite newer data until it signs out', async () => {
    const stored = () => JSON.parse(entries['persist:login'] ?? '{}').deviceId;
    const shared = { login: { secrets: ['accessToken'], isShared: true } } as const;
    const [one, other] = [createStore(), createStore()];
    await Promise.all([persist(one, shared), persist(other, shared)]);
    other.dispatch({ type: 'LOGIN', accessToken: tokenOf('ada') });
    await settled();
    one.dispatch({ type: 'LOGIN', deviceId: 'public' });
    await settled();
    other.dispatch({ type: 'LOGIN', fetching: true });
    await settled();
    expect(stored()).toBe('public');
    other.dispatch({ type: 'LOGIN', accessToken: null });
    await settled();
    expect(stored()).toBeNull();
  });

  test('a secret that another tab has changed in the meantime is not removed', async () => {
    const slow = createStore();
    await persist(slow, shared);
    secrets = { 'login.accessToken': 'newer' };
    slow.dispatch({ type: 'LOGIN', accessToken: 'older' });
    await settled();
    slow.dispatch({ type: 'LOGIN', accessToken: null });
    await settled();
    expect(secrets).toEqual({ 'login.accessToken': 'newer' });
  });
});
