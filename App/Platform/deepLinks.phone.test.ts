import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';

jest.mock('react-native-branch', () => jest.requireActual('react-native-branch'));

const links: unknown[] = [];

const pause = () => new Promise((resolve) => setTimeout(resolve));
const announce = (uri: string) => DeviceEventEmitter.emit('start', { uri });
const report = (link: string) =>
  DeviceEventEmitter.emit('success', { params: { '+non_branch_link': link }, uri: null });
const answerPermissionQuestion = () =>
  DeviceEventEmitter.emit('error', { error: 'Warning. Session initialization already happened. To force a new …' });

/** The events and their order are those in the source code of the package. */
test('on Android, each link is followed once, however often the member returns to the app', async () => {
  Platform.OS = 'android';
  NativeModules.RNBranchEventEmitter = { addListener() {}, removeListeners() {} };
  NativeModules.RNBranch = {
    INIT_SESSION_START: 'start',
    INIT_SESSION_SUCCESS: 'success',
    INIT_SESSION_ERROR: 'error',
    notifyNativeToInit() {},
    redeemInitSessionResult: async () => null,
  };
  const { deepLinks } = require('./deepLinks') as typeof import('./deepLinks');
  deepLinks.subscribe(({ error, params }) => links.push(error ?? params?.['+non_branch_link']));
  await pause();

  // Starts the app.
  DeviceEventEmitter.emit('success', { params: { '+non_branch_link': 'tessarin://a' }, uri: 'tessarin://a' });
  report('tessarin://a');
  answerPermissionQuestion();
  report('tessarin://a');
  await pause();
  expect(links).toEqual(['tessarin://a']);

  announce('tessarin://b');
  answerPermissionQuestion();
  report('tessarin://b');
  report('tessarin://b');
  await pause();
  expect(links).toEqual(['tessarin://a', 'tessarin://b']);

  // The same link again.
  announce('tessarin://b');
  report('tessarin://b');
  await pause();
  expect(links).toEqual(['tessarin://a', 'tessarin://b', 'tessarin://b']);
});
