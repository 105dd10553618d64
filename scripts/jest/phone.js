// Mocks of the modules that only work on a phone. Each answers as a healthy phone would.

// React Native replaces Node's fetch with its own, which needs the phone's network.
globalThis.nodeFetch = globalThis.fetch;

// The app may check for news all day. Its timers must not keep Node running.
for (const name of ['setTimeout', 'setInterval']) {
  const start = globalThis[name];
  globalThis[name] = (...timer) => start(...timer).unref();
}

/** For packages whose results the app doesn't use: any name is a function that does nothing. */
const mockSilent = (known) =>
  new Proxy({ __esModule: true, ...known }, { get: (names, name) => names[name] ?? (() => {}) });
const mockAllowed = { status: 'granted' };
const mockOnline = { isConnected: true, isInternetReachable: true };

jest.mock('@kingstinct/react-native-healthkit', () => mockSilent({ isHealthDataAvailable: () => false }));
jest.mock('@launchdarkly/react-native-client-sdk', () => {
  const { values } = require('../../sandbox/world/flags').createFlags();
  const flagOf = (key, fallback) => values[key] ?? fallback;
  return {
    AutoEnvAttributes: {},
    ReactNativeLDClient: class {
      on() {}
      identify = async () => {};
      waitForInitialization = async () => ({ status: 'complete' });
      close = async () => {};
      boolVariation = flagOf;
      jsonVariation = flagOf;
    },
  };
});
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleDatePicker', () => ({
  __esModule: true,
  default: { open: async () => ({ action: 'dismissedAction' }), dismiss: async () => true },
}));
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleTimePicker', () => mockSilent());
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleMaterialDatePicker', () => mockSilent());
jest.mock('@react-native-community/datetimepicker/src/specs/NativeModuleMaterialTimePicker', () => mockSilent());
jest.mock('@react-native-community/netinfo', () => ({
  __esModule: true,
  default: { configure() {}, fetch: async () => mockOnline, addEventListener: () => () => {} },
}));
jest.mock('@react-native-documents/viewer', () => mockSilent());
jest.mock('@sentry/react-native', () => mockSilent({ TouchEventBoundary: ({ children }) => children }));
jest.mock('@snowplow/react-native-tracker', () => ({
  newTracker: () => new Promise(() => {}),
  removeAllTrackers() {},
}));
jest.mock('@stripe/stripe-react-native', () => ({
  StripeProvider: ({ children }) => children,
  CardField: () => null,
  createToken: async () => ({ token: { id: 'tok_1' } }),
}));
jest.mock('expo-intent-launcher', () => mockSilent());
jest.mock('expo-local-authentication', () => ({
  hasHardwareAsync: async () => true,
  isEnrolledAsync: async () => true,
  authenticateAsync: async () => ({ success: true }),
}));
jest.mock('expo-notifications', () => ({
  AndroidImportance: {},
  SchedulableTriggerInputTypes: {},
  addNotificationReceivedListener() {},
  addNotificationResponseReceivedListener() {},
  addPushTokenListener() {},
  dismissAllNotificationsAsync: async () => {},
  getAllScheduledNotificationsAsync: async () => [],
  getDevicePushTokenAsync: async () => ({ data: 'push-token' }),
  getLastNotificationResponse: () => null,
  getNotificationChannelAsync: async () => null,
  requestPermissionsAsync: async () => ({ granted: true }),
  setBadgeCountAsync: async () => true,
  setNotificationChannelAsync: async () => null,
  setNotificationHandler() {},
}));
jest.mock('expo-secure-store', () => {
  const secrets = new Map();
  return {
    getItemAsync: async (name) => secrets.get(name) ?? null,
    setItemAsync: async (name, value) => void secrets.set(name, value),
    deleteItemAsync: async (name) => void secrets.delete(name),
  };
});
jest.mock('expo-video', () => ({ useVideoPlayer: () => ({ play() {} }), VideoView: 'VideoView' }));
jest.mock('opentok-react-native', () => ({
  OTSession: () => null,
  OTPublisher: Object.assign(() => null, { contextType: require('react').createContext({}) }),
  OTSubscriberView: () => null,
}));
jest.mock('react-native-auth0', () => ({ __esModule: true, default: class {} }));
jest.mock('react-native-branch', () => ({ __esModule: true, default: { subscribe: () => () => {}, openURL() {} } }));
jest.mock('react-native-device-info', () => ({
  getUniqueIdSync: () => 'phone',
  getBundleId: () => 'co.tessarin.member',
  getVersion: () => '1.0.0',
  getBuildNumber: () => '1',
  getReadableVersion: () => '1.0.0.1',
  getApplicationName: () => 'Tessarin',
  isEmulatorSync: () => false,
}));
jest.mock('react-native-google-cast', () => mockSilent({ CastButton: 'CastButton', useRemoteMediaClient: () => null }));
jest.mock('react-native-image-picker', () => mockSilent());
jest.mock('react-native-permissions', () => ({
  PERMISSIONS: { ANDROID: { ACCESS_COARSE_LOCATION: 'location', CAMERA: 'camera' }, IOS: { CAMERA: 'camera' } },
  check: async () => mockAllowed.status,
  checkNotifications: async () => mockAllowed,
  request: async () => mockAllowed.status,
  requestNotifications: async () => mockAllowed,
}));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
