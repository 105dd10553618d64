import { StartupTypes } from '../../Core/state/app';
import { AppSessionTypes, selectIsActive } from '../../Core/state/appSession';
import { LoggerTypes } from '../../Core/state/logger';
import { getCurrentRouteName, navigate } from '../../Navigation/navigation';
import { uptime } from '../../Platform/uptime';
import { call, delay, put, type Routine, select, take } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { APP_LOCK_STATE, type AppLockState, biometricsAvailable, triggerBiometrics } from '../biometrics';
import { isStarting, unlock } from '../locks';
import { mark, markStop } from '../startMarks';
import { LoginTypes, selectAccessToken } from '../state/login';
import { followWaitingLink } from './deepLinks';
import { startupNavigation } from './gates';
import { nextChance, whileSignedIn } from './sessionScope';
import { logout } from './signOut';
import { checkRenewAuth } from './tokenWatch';

/** How long the app may be in the background without being locked. */
export const LOCKED_TIME_LIMIT_IN_MILLIS = 60_000;

const BLOCKED = { reason: 'App lock enabled blocked' };

export function* checkAppLockSupport(): Routine<AppLockState> {
  const isAvailable = yield* call(biometricsAvailable);
  yield* put(LoggerTypes.log(`bioAvailable ${isAvailable}`));
  const isToggled = (yield* select((state: RootState) => state.app.appLock?.isToggled)) ?? false;
  yield* put(LoggerTypes.log(`bioAvailable ${isAvailable} && appLockToggled ${isToggled}`));
  if (!isToggled) return APP_LOCK_STATE.DISABLED;
  return isAvailable ? APP_LOCK_STATE.ENABLED : APP_LOCK_STATE.ENABLED_BLOCKED;
}

/**
 * Runs at the start of the app. Without a lock, it calls `launch` at once. With one, `triggerAppLock` continues the
 * start.
 */
export function* checkAppLock(launch: () => Routine): Routine {
  const state = yield* checkAppLockSupport();
  yield* put(LoggerTypes.log(`triggerAppLock => ${state}`));
  if (state === APP_LOCK_STATE.DISABLED) return yield* launch();
  if (state === APP_LOCK_STATE.ENABLED) {
    mark('App lock auth triggered');
    return navigate('applock');
  }
  markStop('App Lock blocked');
  yield* logout(BLOCKED);
}

/** Runs when the member returns to the app. Returns whether it has signed them out. */
export function* enableAppLock(): Routine<boolean> {
  const state = yield* checkAppLockSupport();
  if (state === APP_LOCK_STATE.ENABLED_BLOCKED) {
    yield* logout(BLOCKED);
    return true;
  }
  // Members must not have to unlock the app to continue a call.
  if (getCurrentRouteName() === 'videoCall') return false;
  const now = yield* call(uptime);
  const left = (yield* select(({ appSession }: RootState) => appSession.backgroundTimestamp)) ?? 0;
  yield* put(LoggerTypes.log(`App lock timeout? ${now} ${left} ${now - left}`));
  if (state === APP_LOCK_STATE.ENABLED && now - left > LOCKED_TIME_LIMIT_IN_MILLIS) navigate('applock');
  return false;
}

function* goOnWithStart(): Routine {
  yield* checkRenewAuth();
  yield* put(LoginTypes.startRefreshAuthPoll());
  yield* startupNavigation();
}

/** The error when iOS has closed the prompt itself. It can arrive before the app hears that it is in the background. */
const INTERRUPTED = 'system_cancel';
const PAUSE_MILLISECONDS = 1000;

/**
 * Asks the device to recognise the member. The system closes the prompt if the member puts the phone away or gets a
 * call. That is not a refusal, so this asks again when they return.
 */
function* isHeldByOwner(): Routine<boolean> {
  while (yield* select(selectAccessToken)) {
    if (!(yield* select(selectIsActive))) yield* take(AppSessionTypes.setAppForegrounded.type);
    const result = yield* call(triggerBiometrics);
    yield* put(LoggerTypes.log(`App lock result ${JSON.stringify(result)}`));
    if (result && result.success) return true;
    const isInterrupted = result && result.error === INTERRUPTED;
    if (!isInterrupted && (yield* select(selectIsActive))) return false;
    yield* delay(PAUSE_MILLISECONDS);
  }
  return false;
}

/** Unlocks the app if the device recognises the member, and otherwise signs them out. */
export function* triggerAppLock(): Routine {
  const isOwner = yield* isHeldByOwner();
  // The session may have ended while the system was asking.
  if (!(yield* select(selectAccessToken))) return;
  if (!isOwner) {
    yield* put(LoginTypes.logout('Failed app lock challenge'));
    return;
  }
  unlock();
  let isAtStart = isStarting();
  // Follows a link that arrived while the app was locked.
  yield* followWaitingLink();
  for (let failures = 1; isAtStart; failures += 1) {
    try {
      yield* whileSignedIn(goOnWithStart);
      return;
    } catch {
      yield* nextChance(failures);
      isAtStart = isStarting();
    }
  }
}

/** Turns the lock on after a successful biometric check. */
export function* activateAppLockToggle(): Routine {
  const result = yield* call(triggerBiometrics);
  const isPassed = result !== false && result.success === true;
  yield* put(LoggerTypes.log(`Activate app lock toggle result ${isPassed}`));
  if (yield* select(selectAccessToken)) yield* put(StartupTypes.setAppLockToggle(isPassed));
}
