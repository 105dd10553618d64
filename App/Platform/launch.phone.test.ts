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
    subscribe({ onOpenComplete }: { onOpenComplete: (event: unknown) => void }) {
      const params = { $deeplink_path: 'action/login', '+rn_cached_initial_event': true };
      Promise.resolve().then(() => onOpenComplete({ error: null, params }));
    },
  },
}));
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => ({
    notification: { date: 1, request: { identifier: 'n1', trigger: null, content: { data: { channelId: 'ep-1' } } } },
  }),
}));

const pause = () => new Promise((resolve) => setTimeout(resolve, 5));

/** Loads the app's code again, while the system still remembers what started the app. */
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

test('the link or notification that started the app is not opened again after a restart', async () => {
  expect(await start()).toEqual({ links: 1, notification: { channelId: 'ep-1' } });
  (require('./restart') as typeof import('./restart')).restart();
  await pause();
  expect(await start()).toEqual({ links: 0, notification: undefined });
  // The same link again, which now starts the app.
  expect(await start()).toMatchObject({ links: 1 });
});
