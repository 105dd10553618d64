import { toast } from '../../Components/windows/toasts';
import { pauseAfter, spreadOut } from '../../Core/pauses';
import { AppSessionTypes, selectIsConnected } from '../../Core/state/appSession';
import { I18n } from '../../I18n/I18n';
import { idle } from '../../Platform/idle';
import { call, delay, put, type Routine, race, select, spawn, take } from '../../Store/effects';
import { LoginTypes, selectAccessToken } from '../state/login';

export const SESSION_ENDS: string[] = [LoginTypes.logout.type, LoginTypes.sessionEnded.type];

// biome-ignore lint/suspicious/noExplicitAny: any step can belong to a session
type Step = (...args: any[]) => unknown;

/**
 * Runs a routine for one member. If the session ends, the routine is cancelled, so that late answers don't end up in
 * the next member's state. Without a session it doesn't start. Returns whether the routine has finished.
 */
export function* whileSignedIn<Args extends unknown[]>(
  step: (...args: Args) => unknown,
  ...args: Args
): Routine<boolean> {
  if (!(yield* select(selectAccessToken))) return false;
  const { ended } = yield* race({ done: call(step, ...args), ended: take(SESSION_ENDS) });
  return ended === undefined;
}

/** Starts a routine in the background. It continues when the calling routine ends, but not when the session does. */
export function* alongside<Args extends unknown[]>(step: (...args: Args) => unknown, ...args: Args): Routine {
  yield* spawn(whileSignedIn as Step, step, ...args);
}

const LONGEST_REST = 1000;

/** Runs a routine when the device is idle, or after a while if it stays busy. */
export function* atLeisure(step: Step): Routine {
  yield* race({ rest: call(idle), late: delay(LONGEST_REST) });
  yield* call(step);
}

/** Runs a routine after a random delay, because many phones would otherwise start it at the same moment. */
export function* spread(step: Step): Routine {
  yield* delay(spreadOut());
  yield* call(step);
}

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 30_000;

/**
 * Waits until a failed request is worth repeating: when the network is back, the member returns, or some time has
 * passed.
 */
export function* nextChance(failures = 1): Routine {
  const { setIsConnected, setAppForegrounded } = AppSessionTypes;
  const isOnline = yield* select(selectIsConnected);
  yield* race({
    sign: take([setIsConnected.type, setAppForegrounded.type]),
    // The device may be wrong about its network connection, or report it late.
    later: delay(isOnline ? pauseAfter(failures, FIRST_PAUSE, LONGEST_PAUSE) : LONGEST_PAUSE),
  });
}

export const sayThatItFailed = () =>
  toast.show({ text1: I18n.t('WelcomeScreen.errorTitle'), text2: I18n.t('WelcomeScreen.errorSubtitle') });

function* showWelcomeWithError(reason: string, isSystemError: boolean): Routine {
  if (isSystemError) yield* put(AppSessionTypes.setSystemError(reason, true));
  // The sign-out shows the welcome screen when all of the session's data is gone.
  yield* put(LoginTypes.logout(reason));
  sayThatItFailed();
}

/**
 * Ends a session that can't continue. It is started separately, because the sign-out cancels the routine that calls
 * this.
 */
export function* endBrokenSession(reason: string, { isSystemError = true } = {}): Routine {
  yield* spawn(showWelcomeWithError, reason, isSystemError);
}
