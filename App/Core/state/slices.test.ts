import { clock } from '../../Platform/clock';
import { INITIAL_STATE as APP, appReducer, StartupTypes, selectUserSettings } from './app';
import { AppSessionTypes, appSessionReducer, INITIAL_STATE as SESSION } from './appSession';
import { INITIAL_STATE as DEEPLINK, DeeplinkTypes, deeplinkReducer } from './deeplink';
import { LoggerTypes } from './logger';

const NOW = 1_700_000_000_000;
const HOUR = 3_600_000;
jest.spyOn(clock, 'now').mockReturnValue(NOW);

type Action = { type: string };

test('the types of actions match the names of their creators', () => {
  expect(StartupTypes.setPushTokenRequest('t', 3)).toEqual({
    type: 'SET_PUSH_TOKEN_REQUEST',
    pushToken: 't',
    retryCount: 3,
  });
  expect(LoggerTypes.log('hello')).toEqual({ type: 'LOG', message: 'hello', timestamp: NOW });
  expect(LoggerTypes.error('no')).toEqual({ type: 'ERROR', message: 'no' });
});

describe('app', () => {
  const failed = StartupTypes.setPushTokenFailure('t', 'no network', 4);
  test.each<[string, Action[], object]>([
    [
      'a new token restarts the count, even if it brings one',
      [failed, StartupTypes.setPushTokenRequest('u', 3)],
      { pushToken: 'u', pushTokenError: 'no network', pushTokenRetryCount: 0 },
    ],
    [
      'a registered token clears the error',
      [failed, StartupTypes.setPushTokenSuccess('t')],
      { pushToken: 't', pushTokenError: null, pushTokenRetryCount: 0 },
    ],
    [
      'a refused token leaves none',
      [failed, StartupTypes.setPushTokenFailure(null)],
      { pushToken: null, pushTokenError: null, pushTokenRetryCount: 0 },
    ],
    ['rating', [StartupTypes.setRatingThreshold(false, 5)], { hideRatingModal: false, episodeThreshold: 5 }],
    ['app lock', [StartupTypes.setAppLockToggle(true)], { appLock: { isToggled: true } }],
    [
      'debug switches flip',
      [StartupTypes.toggleDebugFab(), StartupTypes.toggleDebugCrumbs(), StartupTypes.toggleDebugFab()],
      { showDebugFab: false, showDebugCrumbs: true },
    ],
    ['actions that only start routines change nothing', [StartupTypes.startup(), StartupTypes.rateApp('x')], {}],
  ])('%s', (_, actions, expected) => {
    expect(actions.reduce(appReducer, APP)).toEqual({ ...APP, ...expected });
  });

  test('settings are kept separately for each member', () => {
    const state = [
      StartupTypes.setChangeEmailBannerHidden('a'),
      StartupTypes.setBusierThanUsualBannerHidden('a', 5),
      StartupTypes.setBusierThanUsualBannerHidden('b', 6),
      StartupTypes.setChangeEmailBannerHidden(undefined),
    ].reduce<typeof APP>(appReducer, APP);
    expect(state.userSettings).toEqual({
      a: { hideChangeEmailModal: true, lastBusierThanUsualModal: 5 },
      b: { lastBusierThanUsualModal: 6 },
      UNSPECIFIED_USER: { hideChangeEmailModal: true },
    });
    expect(selectUserSettings({ app: state }, undefined)).toEqual({ hideChangeEmailModal: true });
  });
});

test('system errors are stored as texts, and the flag for a fatal one stays set', () => {
  const state = [
    AppSessionTypes.setSystemError(new Error('first'), false),
    AppSessionTypes.setSystemError('second', true),
    AppSessionTypes.setSystemError('third', false),
  ].reduce<typeof SESSION>(appSessionReducer, SESSION);
  expect(state.systemErrors).toEqual([
    { errorMessage: 'Error: first', timestamp: NOW, fatal: false },
    { errorMessage: 'second', timestamp: NOW, fatal: true },
    { errorMessage: 'third', timestamp: NOW, fatal: false },
  ]);
  expect(state.systemExperiencedFatalError).toBe(true);
});

describe('deeplink', () => {
  const first = DeeplinkTypes.setDeferredDeeplink('x', { a: 1 });
  const second = DeeplinkTypes.setDeferredDeeplink('y', { b: 2 });
  const rejected = DeeplinkTypes.rejectDeferredDeeplink('notEligible', 'x', { a: 1 });
  const expiry = NOW + HOUR;
  test.each<[string, Action[], object]>([
    [
      'a second link keeps the parameters of one that still waits',
      [first, second],
      { path: 'y', props: { a: 1, b: 2 }, expiry },
    ],
    [
      'after a link has ended, the next one has none of its data',
      [first, DeeplinkTypes.processDeferredDeeplinkSuccess(), second],
      { path: 'y', props: { b: 2 }, expiry },
    ],
    ['an expired link is gone', [first, DeeplinkTypes.processDeferredDeeplinkExpired()], { expiry }],
    [
      'a rejected link leaves its reason',
      [first, rejected],
      { deferredLinkRejected: true, reason: 'notEligible', expiry },
    ],
    ['a new link clears the rejection', [rejected, second], { path: 'y', props: { b: 2 }, expiry }],
    [
      'another path keeps the parameters',
      [first, DeeplinkTypes.setDeeplinkPath('z')],
      { path: 'z', props: { a: 1 }, expiry },
    ],
  ])('%s', (_, actions, expected) => {
    expect(actions.reduce(deeplinkReducer, DEEPLINK)).toEqual({ ...DEEPLINK, ...expected });
  });
});
