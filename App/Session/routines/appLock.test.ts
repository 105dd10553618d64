import { act } from 'react';
import { StartupTypes } from '../../Core/state/app';
import { AppSessionTypes } from '../../Core/state/appSession';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { biometrics } from '../../Platform/biometrics';
import * as uptime from '../../Platform/uptime';
import { startSession } from '../../Store/testing';
import { LoginTypes } from '../state/login';
import { openScreens, showScreens, standAt } from '../testScreens';
import { activateAppLockToggle, checkAppLock, enableAppLock, triggerAppLock } from './appLock';
import { startupNavigation } from './gates';

jest.mock('./gates', () => ({ startupNavigation: jest.fn(() => []) }));

const inAct = <Result>(work: () => Promise<Result>) => act(work);
const session = { login: { accessToken: 'token', tokenExpiration: Date.now() + 3_600_000 } };
const lockedBy = (device: 'known' | 'unknown' | 'none') => {
  jest.spyOn(biometrics, 'hasHardware').mockResolvedValue(device !== 'none');
  jest.spyOn(biometrics, 'isEnrolled').mockResolvedValue(true);
  return jest.spyOn(biometrics, 'prompt').mockResolvedValue({ success: device === 'known' });
};

beforeAll(() => showScreens(['loading', 'welcome', 'tabbar', 'account', 'videoCall', 'verifyNewEmail', 'applock']));
beforeEach(() => {
  jest.clearAllMocks();
  lockedBy('known');
});

test.each([
  ['lock off', false, 'none', 'loading', true, true],
  ['lock on', true, 'known', 'applock', false, true],
  ['lock on, but nothing to open it with', true, 'none', 'welcome', false, false],
] as const)('a start with the %s', async (_, isToggled, device, screen, isLaunched, isSignedIn) => {
  lockedBy(device);
  standAt('loading');
  const { run, getState } = startSession({ ...session, app: { appLock: { isToggled } } });
  const launch = jest.fn(() => [] as never);
  await inAct(() => run(checkAppLock, launch));
  expect(getCurrentRouteName()).toBe(screen);
  expect(launch).toHaveBeenCalledTimes(isLaunched ? 1 : 0);
  expect(Boolean(getState().login.accessToken)).toBe(isSignedIn);
});

test.each([
  ['exactly a minute', 60_000, 'account', 'account'],
  ['more than a minute', 60_001, 'account', 'applock'],
  ['more than a minute, in a call', 60_001, 'videoCall', 'videoCall'],
])('back after %s', async (_, absence, before, after) => {
  standAt('tabbar', before);
  jest.spyOn(uptime, 'uptime').mockResolvedValue(5000 + absence);
  const known = { ...session, app: { appLock: { isToggled: true } }, appSession: { backgroundTimestamp: 5000 } };
  expect(await inAct(() => startSession(known).run(enableAppLock))).toBe(false);
  expect(getCurrentRouteName()).toBe(after);
});

test('a lock that can no longer be opened ends the session, even during a call', async () => {
  lockedBy('none');
  standAt('tabbar', 'videoCall');
  const { run, getState } = startSession({ ...session, app: { appLock: { isToggled: true } } });
  expect(await inAct(() => run(enableAppLock))).toBe(true);
  expect(getState().login.accessToken).toBeNull();
  expect(openScreens()).toEqual(['welcome']);
});

describe('the lock screen', () => {
  test('opens the screen beneath for the member, and follows a link that arrived in the meantime', async () => {
    standAt('tabbar', 'account', 'applock');
    const { run, actions, dispatch } = startSession({ ...session, deeplink: { readyToProcess: true } });
    dispatch(DeeplinkTypes.setDeferredDeeplink('conversation', { channelId: 'ep1' }));
    await inAct(() => run(triggerAppLock));
    expect(openScreens()).toEqual(['tabbar', 'account']);
    expect(actions).toContainEqual(DeeplinkTypes.processDeferredDeeplink());
    expect(startupNavigation).not.toHaveBeenCalled();
  });

  test('continues the start that waits for it', async () => {
    standAt('loading', 'applock');
    const { run, actions } = startSession(session);
    await inAct(() => run(triggerAppLock));
    expect(startupNavigation).toHaveBeenCalledTimes(1);
    expect(actions).toContainEqual(LoginTypes.startRefreshAuthPoll());
  });

  test('stays closed for anyone else, and signs the member out', async () => {
    lockedBy('unknown');
    standAt('tabbar', 'applock');
    const { run, actions } = startSession(session);
    await inAct(() => run(triggerAppLock));
    expect(getCurrentRouteName()).toBe('applock');
    expect(actions).toContainEqual(LoginTypes.logout('Failed app lock challenge'));
  });

  test('waits until the app is in the foreground, because the system refuses to ask in the background', async () => {
    const ask = lockedBy('unknown');
    standAt('tabbar', 'applock');
    const { run, actions, dispatch } = startSession(session);
    dispatch(AppSessionTypes.setAppBackgrounded());
    const unlocked = inAct(() => run(triggerAppLock));
    expect(ask).not.toHaveBeenCalled();
    lockedBy('known');
    dispatch(AppSessionTypes.setAppForegrounded());
    await unlocked;
    expect(openScreens()).toEqual(['tabbar']);
    expect(actions).not.toContainEqual(LoginTypes.logout('Failed app lock challenge'));
  });

  test.each([
    ['closes its question for a call', { success: false, error: 'system_cancel' }, true],
    ['is put away', { success: false, error: 'user_cancel' }, false],
  ])('asks again when the phone %s', async (_, answer, isActive) => {
    jest.useFakeTimers();
    standAt('tabbar', 'applock');
    const { run, actions, dispatch } = startSession(session);
    lockedBy('known').mockImplementationOnce(async () => {
      if (!isActive) dispatch(AppSessionTypes.setAppBackgrounded());
      return answer;
    });
    const unlocked = inAct(() => run(triggerAppLock));
    await jest.advanceTimersByTimeAsync(1000);
    dispatch(AppSessionTypes.setAppForegrounded());
    await unlocked;
    expect(openScreens()).toEqual(['tabbar']);
    expect(actions).not.toContainEqual(LoginTypes.logout('Failed app lock challenge'));
    jest.useRealTimers();
  });

  test('does nothing if the session has ended while the system was asking', async () => {
    standAt('loading', 'applock');
    const { run, dispatch } = startSession(session);
    jest.spyOn(biometrics, 'prompt').mockImplementation(async () => {
      dispatch(LoginTypes.sessionEnded());
      return { success: true };
    });
    await inAct(() => run(triggerAppLock));
    expect(getCurrentRouteName()).toBe('applock');
    expect(startupNavigation).not.toHaveBeenCalled();
  });
});

test.each([
  ['known', true],
  ['unknown', false],
] as const)('with a face that is %s, the lock is switched on: %s', async (device, isToggled) => {
  lockedBy(device);
  const { run, actions } = startSession(session);
  await run(activateAppLockToggle);
  expect(actions).toEqual([StartupTypes.setAppLockToggle(isToggled)]);
});
