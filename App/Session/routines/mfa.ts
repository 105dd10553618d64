import { toast } from '../../Components/windows/toasts';
import { StartupTypes } from '../../Core/state/app';
import { LoggerTypes } from '../../Core/state/logger';
import { I18n } from '../../I18n/I18n';
import { AuthClient } from '../../Services/authClient';
import { describeFailure } from '../../Services/describeFailure';
import { call, put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { currentSession } from '../endingToken';
import { LoginTypes, selectAccessToken } from '../state/login';
import { PatientTypes, selectPatientState } from '../state/patient';
import { startupNavigation } from './gates';
import { memberGateway } from './memberServices';
import { repeatWhileUnclear } from './repeatWhileUnclear';
import { whileSignedIn } from './sessionScope';
import { login } from './signIn';
import { refreshAuth } from './tokens';

const selectHasSecondFactor = (state: RootState) =>
  selectPatientState(state).userInfo?.user_metadata?.mfa_enabled === true;

/** Members set up the second factor on the provider's pages. Throws unless the same member returns from there. */
function* signInWithSecondFactor(): Routine {
  const session = currentSession();
  const before = yield* select(selectAccessToken);
  yield* login({ triggerStartupNav: false, triggerLogoutOnFailure: true });
  const accessToken = yield* select(selectAccessToken);
  // The session has ended, and the welcome screen alone would not explain why.
  if (!accessToken) toast.show({ type: 'error', text1: I18n.t('Common.signInErrors.secondFactor') });
  if (!accessToken || accessToken === before) throw new Error('The sign-in was not finished');
  if (session === currentSession()) return;
  // Another member has signed in, or the same one after a sign-out. This new session must start at the first gate.
  yield* whileSignedIn(startupNavigation);
  throw new Error('Another session has begun');
}

/** Reads whether the second factor is on. After it is switched on, this shows only at the next sign-in. */
function* readSecondFactor(): Routine {
  const accessToken = yield* select(selectAccessToken);
  const userInfo = yield* call(AuthClient.getUserInfo, { accessToken });
  yield* put(PatientTypes.userInfoFetchSuccess(userInfo));
}

function* setSecondFactor(enable: boolean): Routine {
  const gateway = yield* memberGateway();
  try {
    yield* repeatWhileUnclear(() => gateway.setMFA({ enable }));
  } catch (error) {
    // It may have been switched by this request all the same, or on another device.
    yield* readSecondFactor();
    if ((yield* select(selectHasSecondFactor)) !== enable) throw error;
  }
}

/** The second factor is off even if the session can't be renewed now, so a failure here doesn't matter. */
function* tryToRenew(): Routine {
  try {
    yield* refreshAuth();
  } catch {
    // The regular renewal tries again, or ends the session.
  }
}

/** If the provider can't be read now, this shows what the gateway has confirmed. */
function* showSecondFactor(mfa_enabled: boolean): Routine {
  try {
    yield* readSecondFactor();
  } catch {
    const { userInfo } = yield* select(selectPatientState);
    const user_metadata = { ...userInfo?.user_metadata, mfa_enabled };
    yield* put(PatientTypes.userInfoFetchSuccess({ ...userInfo, user_metadata }));
  }
}

function* switchSecondFactor(enable: boolean): Routine {
  if (!(yield* whileSignedIn(setSecondFactor, enable))) throw new Error('Signed out');
  if (enable) yield* signInWithSecondFactor();
  else yield* tryToRenew();
  yield* whileSignedIn(showSecondFactor, enable);
}

/** Switches the second factor on or off. Returns whether that has succeeded. */
export function* toggleMfa(): Routine<boolean> {
  const session = currentSession();
  try {
    yield* switchSecondFactor(!(yield* select(selectHasSecondFactor)));
    yield* put(LoginTypes.toggleMfaSuccess());
    return true;
  } catch (error) {
    yield* put(LoggerTypes.error(`Error toggling MFA: ${describeFailure(error)}`));
    yield* put(LoginTypes.toggleMfaFailure());
    // If the session has ended, the member already knows why, and the next one must not see this message.
    if (session === currentSession()) toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
    return false;
  }
}

/** Passes the last gate, for members whose employer requires a second factor. */
export function* toggleMandatoryMfa(): Routine {
  yield* put(LoginTypes.mandatoryMfaRequest());
  // The second factor may already be on, for example from another device. Toggling it would switch it off.
  const isOn = yield* select(selectHasSecondFactor);
  if (isOn) yield* put(LoginTypes.toggleMfaSuccess());
  const isPassed = isOn || ((yield* toggleMfa()) && (yield* select(selectHasSecondFactor)));
  yield* put(isPassed ? StartupTypes.mandatoryMfaToggled() : LoggerTypes.log('Failed to enable MFA for user'));
}
