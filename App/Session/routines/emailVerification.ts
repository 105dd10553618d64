import { AppSessionTypes } from '../../Core/state/appSession';
import { I18n } from '../../I18n/I18n';
import { put, type Routine, race, select, take } from '../../Store/effects';
import { isInStack } from '../locks';
import { LoginTypes, selectLoginState } from '../state/login';
import { selectPatientState } from '../state/patient';
import { fetchUserInfo } from './memberData';
import { memberGateway } from './memberServices';
import { whileSignedIn } from './sessionScope';
import { refreshAuth, renewWhenDue } from './tokens';

const { requestEmailVerificationCheck, setEmailVerificationBlock } = LoginTypes;
const { setAppForegrounded, setIsConnected } = AppSessionTypes;

/**
 * Checks whether the member has opened the link in the e-mail. If so, `enter` loads the app's data and continues with
 * the next gate. Returns whether the address is verified.
 */
export function* emailVerificationCheck(silent: boolean, enter: () => Routine): Routine<boolean> {
  yield* put(LoginTypes.emailVerificationCheck(silent));
  try {
    // The member may open the e-mail a day later, when the token has expired.
    yield* renewWhenDue();
    yield* fetchUserInfo();
    const { userInfo } = yield* select(selectPatientState);
    if (!userInfo?.email_verified) {
      yield* put(LoginTypes.emailVerificationCheckFailure());
      return false;
    }
    // The page stays open until everything has loaded, so it must show a spinner.
    yield* put(LoginTypes.emailVerificationCheck());
    // Only a new token states that the address is verified.
    yield* refreshAuth();
    yield* enter();
    yield* put(LoginTypes.emailVerificationCheckSuccess());
    return true;
  } catch (error) {
    yield* put(LoginTypes.emailVerificationCheckFailure());
    throw error;
  }
}

/** If the member asks for a check while a silent one is running, the page shows that one. */
function* takePresses(): Routine {
  while (true) {
    yield* take(requestEmailVerificationCheck.type);
    yield* put(LoginTypes.emailVerificationCheck());
  }
}

let watchers = 0;

/**
 * Runs at the gate "verifyEmail" until the address is verified. It checks when the member asks for it or returns to the
 * app, and when the network connection is back. The caller must cancel it when the session ends.
 */
export function* watchEmailVerificationCheckRequests(enter: () => Routine): Routine {
  watchers += 1;
  const watcher = watchers;
  while (true) {
    const { type } = yield* take([requestEmailVerificationCheck.type, setAppForegrounded.type, setIsConnected.type]);
    // A phone's countdown pauses while the member reads their mail, so the check waits until the countdown has ended.
    while ((yield* select(selectLoginState)).emailVerificationBlock) yield* take(setEmailVerificationBlock.type);
    // The member has passed this gate in another way, or another watcher has started. Don't open the next gate twice.
    if (watcher !== watchers || !isInStack('verifyEmail')) return;
    try {
      const isSilent = type !== requestEmailVerificationCheck.type;
      const { isVerified } = yield* race({
        isVerified: emailVerificationCheck(isSilent, enter),
        presses: takePresses(),
      });
      if (isVerified) return;
    } catch {
      // The screen shows the failure, and the member can try again.
    }
  }
}

export function* requestEmailVerificationResend(): Routine {
  try {
    const gateway = yield* memberGateway();
    const letter = { communication_language: I18n.communicationLanguage };
    if (yield* whileSignedIn(gateway.resendVerificationEmail, letter)) {
      yield* put(LoginTypes.emailVerificationResendSuccess());
    }
  } catch {
    yield* put(LoginTypes.emailVerificationResendFailure());
  }
}
