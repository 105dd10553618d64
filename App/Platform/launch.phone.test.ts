const mockEntries = new Map<string, string>();
jest.mock('./storage', () => ({
  storage: {
    get: async (name: string) => mockEntries.get(name) ?? null,
    set: async (name: string, value: string) => void mockEntries.set(name, value),
    remove: async (name: string) => void mockEntries.delete(name),
  },
}));
jest.mock('expo', () => ({ reloadAppAsync: async () => {} }));
jest.mock('react-native-branch', () => ({
  __esModule: true,
  default: {
    subscribe(listener: (event: unknown) => void) {
      const params = { $deeplink_path: 'action/login', '+rn_cached_initial_event': true };
      Promise.resolve().then(() => listener({ error: null, params }));
    },
  },
}));
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => ({
    notification: { date: 1, request: { identifier: 'n1', trigger: null, content: { data: { channelId: 'ep-1' } } } },
  }),
}));

const pause = () => new Promise((resolve) => setTimeout(resolve, 5));

/** The app's code runs anew, and what started the app is still known to the system. */
async function start() {
  jest.resetModules();
  const { deepLinks } = require('./deepLinks') as typeof import('./deepLinks');
  const { push } = require('./push') as typeof import('./push');
  const links: unknown[] = [];
  deepLinks.subscribe((event) => links.push(event));
  const notification = await push.getLaunchNotification();
  await pause();
  return { links: links.length, notification: notification?.data };
}

test('what started the app is not followed again when the app restarts', async () => {
  expect(await start()).toEqual({ links: 1, notification: { channelId: 'ep-1' } });
  (require('./restart') as typeof import('./restart')).restart();
  await pause();
  expect(await start()).toEqual({ links: 0, notification: undefined });
  // The same link once more, which now starts the app.
  expect(await start()).toMatchObject({ links: 1 });
});
