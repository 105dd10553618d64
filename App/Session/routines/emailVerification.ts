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
 * Asks whether the member has followed the mailed link. If so, `enter` loads what the app needs and goes on with the
 * gates. Answers whether the address is verified.
 */
export function* emailVerificationCheck(silent: boolean, enter: () => Routine): Routine<boolean> {
  yield* put(LoginTypes.emailVerificationCheck(silent));
  try {
    // The letter may have been read the next day.
    yield* renewWhenDue();
    yield* fetchUserInfo();
    const { userInfo } = yield* select(selectPatientState);
    if (!userInfo?.email_verified) {
      yield* put(LoginTypes.emailVerificationCheckFailure());
      return false;
    }
    // The page stays until all is loaded, and must show that something happens.
    yield* put(LoginTypes.emailVerificationCheck());
    // Only a new token says that the address is verified.
    yield* refreshAuth();
    yield* enter();
    yield* put(LoginTypes.emailVerificationCheckSuccess());
    return true;
  } catch (error) {
    yield* put(LoginTypes.emailVerificationCheckFailure());
    throw error;
  }
}

/** A press during a silent check makes it the member's own, which the page then shows. */
function* takePresses(): Routine {
  while (true) {
    yield* take(requestEmailVerificationCheck.type);
    yield* put(LoginTypes.emailVerificationCheck());
  }
}

let watchers = 0;

/**
 * Stands at the gate "verifyEmail" until the address is verified. It checks when the member asks for it or comes back to
 * the app, and when the network returns. Whoever starts it must see to it that it ends with the session.
 */
export function* watchEmailVerificationCheckRequests(enter: () => Routine): Routine {
  watchers += 1;
  const watcher = watchers;
  while (true) {
    const { type } = yield* take([requestEmailVerificationCheck.type, setAppForegrounded.type, setIsConnected.type]);
    // A phone's countdown stands still while its owner reads their mail. Who comes back is checked when it has run out.
    while ((yield* select(selectLoginState)).emailVerificationBlock) yield* take(setEmailVerificationBlock.type);
    // The member got past this gate by another way, or came to it again: no second run of what follows.
    if (watcher !== watchers || !isInStack('verifyEmail')) return;
    try {
      const isSilent = type !== requestEmailVerificationCheck.type;
      const { isVerified } = yield* race({
        isVerified: emailVerificationCheck(isSilent, enter),
        presses: takePresses(),
      });
      if (isVerified) return;
    } catch {
      // The screen says so, and the member can try again.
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
