import { AppSessionTypes, selectIsConnected } from '../../Core/state/appSession';
import { flags } from '../../Platform/flags';
import { call, put, type Routine, select, spawn } from '../../Store/effects';
import { isStarting } from '../locks';
import { runMemberWork } from '../memberWork';
import { LoginTypes, selectAccessToken } from '../state/login';
import { PatientTypes, selectPatientState } from '../state/patient';
import { enableAppLock } from './appLock';
import { getUpdateMetadata } from './flags';
import { forcedSessionInactivity } from './launch';
import { updateLocation } from './location';
import { fetchUserInfo } from './memberData';
import { checkPublicComputer } from './publicComputer';
import { registerToken } from './pushDevice';
import { alongside, whileSignedIn } from './sessionScope';
import { renewAuth } from './tokens';
import { checkWhileActive } from './tokenWatch';

function* refreshSession(): Routine {
  yield* call(flags.start);
  yield* renewAuth();
  yield* fetchUserInfo();
  const { userInfo } = yield* select(selectPatientState);
  if (!userInfo?.email_verified) return;
  yield* put(PatientTypes.patientProfileFetchRequest());
  yield* alongside(updateLocation);
  yield* runMemberWork('returned');
  yield* registerToken();
  yield* spawn(getUpdateMetadata);
}

/** Runs when the member returns to the app. */
export function* returnToSession(): Routine {
  if (yield* forcedSessionInactivity()) return;
  yield* checkPublicComputer();
  if (!(yield* select(selectAccessToken))) return;
  // Before anything that needs the network, because flight mode must not open the lock.
  if (yield* enableAppLock()) return;
  try {
    yield* whileSignedIn(refreshSession);
  } catch {
    // The next return, or the regular renewal, tries again.
  } finally {
    if (yield* select(selectAccessToken)) yield* put(LoginTypes.startRefreshAuthPoll());
  }
}

function* catchUp(): Routine {
  // The regular renewal may have failed while there was no network.
  yield* checkWhileActive();
  yield* runMemberWork('online');
}

/**
 * Runs when the network connection is back. While the app is starting, this does nothing, because the start loads
 * everything itself.
 */
export function* reconnect(): Routine {
  if (isStarting()) return;
  try {
    yield* whileSignedIn(catchUp);
  } catch {
    // The network connection was lost again.
  }
}

/** For routines that have just received an answer: there is a network connection, whatever the system says. */
export function* setIsConnectedIfDisconnected(): Routine {
  if (!(yield* select(selectIsConnected))) yield* put(AppSessionTypes.setIsConnected(true));
}
