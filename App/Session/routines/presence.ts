import { AppSessionTypes } from '../../Core/state/appSession';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { LoggerTypes } from '../../Core/state/logger';
import { _Sprig } from '../../Core/surveys';
import { uptime } from '../../Platform/uptime';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { forgetReminders } from '../reminders';
import { sessionCode } from '../sessionCode';
import { familyActions } from '../state/family';
import { LoginTypes, selectAccessToken, selectLoginState } from '../state/login';
import { PatientTypes } from '../state/patient';
import { sayThatItFailed } from './sessionScope';

// These routines load with the first screen, because browsers report the page's visibility and the network at once. The
// rest of the session's code loads only for signed-in members.

export function* gotoBackground(): Routine {
  const { accessToken } = yield* select(selectLoginState);
  if (!accessToken) return;
  const now = yield* call(uptime);
  yield* put(LoggerTypes.log(`About to set background timestamp ${now}`));
  yield* put(AppSessionTypes.setAppBackgroundedTimestamp(now));
  yield* put(LoginTypes.stopRefreshAuthPoll());
}

/** After a sign-out, reminders must not show the names of the member's habits on the lock screen. */
export function* clearReminders(): Routine {
  for (let pause = 1000; !(yield* select(selectAccessToken)); pause *= 2) {
    try {
      return yield* call(forgetReminders);
    } catch {
      yield* delay(pause);
    }
  }
}

/** Removes all data about a member when there is no session. */
function* clearMember(): Routine {
  yield* put(PatientTypes.patientProfileClear());
  yield* put(familyActions.familyClear());
  yield* put(DeeplinkTypes.setReadyToProcess(false));
  _Sprig.logout();
  yield* put(LoginTypes.clearState());
  yield* put(LoginTypes.stopRefreshAuthPoll());
  yield* clearReminders();
}

export function* gotoForeground(): Routine {
  const { accessToken, isLoggingIn, createAccountRunning } = yield* select(selectLoginState);
  // The member is returning from the sign-in page, or a sign-up is still running.
  if (isLoggingIn || (createAccountRunning && !accessToken)) return;
  if (!accessToken) return yield* clearMember();
  const { returnToSession } = yield* call(sessionCode);
  yield* returnToSession();
}

export function* setIsConnected({ isConnected }: { isConnected: boolean | null }): Routine {
  if (!isConnected || !(yield* select(selectAccessToken))) return;
  const { reconnect } = yield* call(sessionCode);
  yield* reconnect();
}

/** Signs in. If the code can't be loaded, this ends like any failed sign-in, so that the buttons work again. */
export function* signIn(...args: Parameters<typeof import('.')['login']>): Routine {
  try {
    const { login } = yield* call(sessionCode);
    yield* login(...args);
  } catch (error) {
    yield* put(LoginTypes.loginFailure(String(error)));
    sayThatItFailed();
  }
}
