// Plays one phone of layouts/jest.config.js.
const mockPhone = globalThis.phone;
const { width, height, top, bottom } = mockPhone;
const mockMetrics = { frame: { x: 0, y: 0, width, height }, insets: { top, left: 0, right: 0, bottom } };

jest.mock('react-native-safe-area-context', () => {
  const known = require('react-native-safe-area-context/jest/mock').default;
  return {
    ...known,
    initialWindowMetrics: mockMetrics,
    useSafeAreaInsets: () => mockMetrics.insets,
    useSafeAreaFrame: () => mockMetrics.frame,
  };
});
jest.mock('expo-localization', () => ({
  ...jest.requireActual('expo-localization'),
  getLocales: () => [{ languageCode: mockPhone.language, languageTag: `${mockPhone.language}-CA`, regionCode: 'CA' }],
}));
// Nobody unlocks the app while the test looks at its lock.
jest.mock('expo-local-authentication', () => ({
  hasHardwareAsync: async () => true,
  isEnrolledAsync: async () => true,
  authenticateAsync: () => new Promise(() => {}),
}));
jest.mock('expo-font', () => ({ loadAsync: async (faces) => require('./letters').loadFonts(faces) }));
// Tests have no native animations, and what is still to appear would stay invisible.
jest.mock('react-native/src/private/animated/NativeAnimatedHelper', () => {
  const { default: helper } = jest.requireActual('react-native/src/private/animated/NativeAnimatedHelper');
  return { __esModule: true, default: { ...helper, shouldUseNativeDriver: () => false } };
});
// Pictures from outside.
const mockSize = Object.assign([600, 800], { width: 600, height: 800 });
const mockLoader = () => ({ __esModule: true, default: { getSize: async () => mockSize } });
jest.mock('react-native/Libraries/Image/NativeImageLoaderIOS', () => mockLoader());
jest.mock('react-native/Libraries/Image/NativeImageLoaderAndroid', () => mockLoader());
