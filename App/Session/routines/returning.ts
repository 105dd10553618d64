import { StartupTypes } from '../../Core/state/app';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { flags } from '../../Platform/flags';
import { call, put, type Routine, select, spawn } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { LoginTypes, selectAccessToken, selectLoginState } from '../state/login';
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

/** The member is back in the app. */
export function* returnToSession(): Routine {
  if (yield* forcedSessionInactivity()) return;
  // Before anything that needs the network: flight mode must not open the lock.
  if (yield* enableAppLock()) return;
  if (yield* resumeStart()) return;
  try {
    yield* refreshSession();
  } catch {
    // The next return, or the poll, tries again.
  } finally {
    if (yield* select(selectAccessToken)) yield* put(LoginTypes.startRefreshAuthPoll());
  }
}

/** The network is there again. */
export function* reconnect(): Routine {
  if (!(yield* resumeStart())) yield* runMemberWork('online');
}
