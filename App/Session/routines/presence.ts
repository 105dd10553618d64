import { StartupTypes } from '../../Core/state/app';
import { AppSessionTypes } from '../../Core/state/appSession';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { LoggerTypes } from '../../Core/state/logger';
import { _Sprig } from '../../Core/surveys';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { flags } from '../../Platform/flags';
import { uptime } from '../../Platform/uptime';
import { call, put, type Routine, select, spawn } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { familyActions } from '../state/family';
import { LoginTypes, selectLoginState } from '../state/login';
import { PatientTypes, selectPatientState } from '../state/patient';
import { enableAppLock } from './appLock';
import { getUpdateMetadata } from './flags';
import { forcedSessionInactivity } from './launch';
import { updateLocation } from './location';
import { fetchUserInfo } from './memberData';
import { registerToken } from './pushDevice';
import { alongside } from './sessionScope';
import { renewAuth } from './tokens';

/** A start that found no network stands on the loading screen; it goes on as soon as there is a chance that it can. */
function* resumeStart(): Routine<boolean> {
  const { accessToken, isLoggingIn } = yield* select(selectLoginState);
  if (getCurrentRouteName() !== 'loading' || !accessToken || isLoggingIn) return false;
  yield* put(StartupTypes.startup());
  return true;
}

export function* gotoBackground(): Routine {
  const { accessToken } = yield* select(selectLoginState);
  if (!accessToken) return;
  const now = yield* call(uptime);
  yield* put(LoggerTypes.log(`About to set background timestamp ${now}`));
  yield* put(AppSessionTypes.setAppBackgroundedTimestamp(now));
  yield* put(LoginTypes.stopRefreshAuthPoll());
}

/** Without a session nothing of a member may be left. */
function* clearMember(): Routine {
  yield* put(PatientTypes.patientProfileClear());
  yield* put(familyActions.familyClear());
  yield* put(DeeplinkTypes.setReadyToProcess(false));
  _Sprig.logout();
  yield* put(LoginTypes.clearState());
  yield* put(LoginTypes.stopRefreshAuthPoll());
}

function* refreshSession(): Routine {
  yield* call(flags.start);
  yield* renewAuth();
  yield* fetchUserInfo((yield* select(selectLoginState)).accessToken);
  const { userInfo } = yield* select(selectPatientState);
  if (!userInfo?.email_verified) return;
  yield* put(PatientTypes.patientProfileFetchRequest());
  yield* alongside(updateLocation);
  yield* runMemberWork('returned');
  yield* registerToken();
  yield* spawn(getUpdateMetadata);
}

export function* gotoForeground(): Routine {
  const { accessToken, isLoggingIn } = yield* select(selectLoginState);
  // Coming back from the sign-in page.
  if (isLoggingIn) return;
  if (!accessToken) return yield* clearMember();
  if (yield* forcedSessionInactivity()) return;
  // Before anything that needs the network: flight mode must not open the lock.
  if (yield* enableAppLock()) return;
  if (yield* resumeStart()) return;
  try {
    yield* refreshSession();
  } catch {
    // The next return, or the poll, tries again.
  } finally {
    const { accessToken: stillHeld } = yield* select(selectLoginState);
    if (stillHeld) yield* put(LoginTypes.startRefreshAuthPoll());
  }
}

/** The network is there again. */
export function* setIsConnected({ isConnected }: { isConnected: boolean | null }): Routine {
  if (!isConnected) return;
  if (yield* resumeStart()) return;
  yield* runMemberWork('online');
}
