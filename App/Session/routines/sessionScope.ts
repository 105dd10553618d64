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
 * Work that belongs to one member: the end of the session ends it wherever it is, so that no late answer is written into
 * the next member's state. Without a session it does not even begin. Answers whether it came to its own end.
 */
export function* whileSignedIn<Args extends unknown[]>(
  step: (...args: Args) => unknown,
  ...args: Args
): Routine<boolean> {
  if (!(yield* select(selectAccessToken))) return false;
  const { ended } = yield* race({ done: call(step, ...args), ended: take(SESSION_ENDS) });
  return ended === undefined;
}

/** Work that nobody waits for. It ends with the session, not with the routine that started it. */
export function* alongside<Args extends unknown[]>(step: (...args: Args) => unknown, ...args: Args): Routine {
  yield* spawn(whileSignedIn as Step, step, ...args);
}

const LONGEST_REST = 1000;

/** For work that can wait until the device has nothing better to do. Busy devices may find no rest for long. */
export function* atLeisure(step: Step): Routine {
  yield* race({ rest: call(idle), late: delay(LONGEST_REST) });
  yield* call(step);
}

/** For work that many phones would otherwise begin at the same moment. */
export function* spread(step: Step): Routine {
  yield* delay(spreadOut());
  yield* call(step);
}

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 30_000;

/** Waits until there is some chance that what has failed, for want of a network or of an answer, now succeeds. */
export function* nextChance(failures = 1): Routine {
  const { setIsConnected, setAppForegrounded } = AppSessionTypes;
  const isOnline = yield* select(selectIsConnected);
  yield* race({
    sign: take([setIsConnected.type, setAppForegrounded.type]),
    // The device may be wrong about its network, or tell of it too late.
    later: delay(isOnline ? pauseAfter(failures, FIRST_PAUSE, LONGEST_PAUSE) : LONGEST_PAUSE),
  });
}

export const sayThatItFailed = () =>
  toast.show({ text1: I18n.t('WelcomeScreen.errorTitle'), text2: I18n.t('WelcomeScreen.errorSubtitle') });

function* showWelcomeWithError(reason: string, isSystemError: boolean): Routine {
  if (isSystemError) yield* put(AppSessionTypes.setSystemError(reason, true));
  // The sign-out shows the welcome when nothing of the session is left.
  yield* put(LoginTypes.logout(reason));
  sayThatItFailed();
}

/**
 * Ends a session that can't go on. It runs on its own: the sign-out cancels the start-up, and with it whoever found that
 * the session is over.
 */
export function* endBrokenSession(reason: string, { isSystemError = true } = {}): Routine {
  yield* spawn(showWelcomeWithError, reason, isSystemError);
}
