const mockEntries = new Map<string, string>();
jest.mock('./storage', () => ({
  storage: {
    get: async (name: string) => mockEntries.get(name) ?? null,
    set: async (name: string, value: string) => void mockEntries.set(name, value),
    remove: async (name: string) => void mockEntries.delete(name),
  },
}));
let mockAnswer = 'denied';
jest.mock('react-native-permissions', () => ({
  PERMISSIONS: { ANDROID: { ACCESS_COARSE_LOCATION: 'coarse', BLUETOOTH_CONNECT: 'bluetooth' }, IOS: {} },
  // On Android, a check never answers "blocked".
  check: async () => (mockAnswer === 'granted' ? mockAnswer : 'denied'),
  request: async () => mockAnswer,
  requestMultiple: async () => ({ coarse: mockAnswer }),
}));

/** Loads the app's code again, as a start does. */
function start() {
  jest.resetModules();
  (require('react-native') as typeof import('react-native')).Platform.OS = 'android';
  const { permissions } = require('./permissions') as typeof import('./permissions');
  return permissions;
}

async function checkAtNextStart() {
  const { check } = start();
  return [await check('location'), await check('bluetooth')];
}

test('on Android, the next start knows that the member has refused the location for good', async () => {
  const { request } = start();
  await request('location');
  expect(await checkAtNextStart()).toEqual(['denied', 'denied']);
  mockAnswer = 'blocked';
  await request('location');
  await request('bluetooth');
  expect(await checkAtNextStart()).toEqual(['blocked', 'denied']);

  // Allowed in the system's settings, and later taken back there.
  mockAnswer = 'granted';
  expect(await checkAtNextStart()).toEqual(['granted', 'granted']);
  mockAnswer = 'denied';
  expect(await checkAtNextStart()).toEqual(['denied', 'denied']);
});
