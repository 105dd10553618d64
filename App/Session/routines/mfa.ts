import type { ApiRequestError } from '@tessarin/service-clients/BaseService';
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
import { whileSignedIn } from './sessionScope';
import { login } from './signIn';
import { refreshAuth } from './tokens';

const selectHasSecondFactor = (state: RootState) =>
  selectPatientState(state).userInfo?.user_metadata?.mfa_enabled === true;

/** The second factor is set up on the provider's pages. Fails unless the same member has come back from there. */
function* signInWithSecondFactor(): Routine {
  const session = currentSession();
  const before = yield* select(selectAccessToken);
  yield* login({ triggerStartupNav: false, triggerLogoutOnFailure: true });
  const accessToken = yield* select(selectAccessToken);
  // The session could not go on, and the welcome alone would not say why.
  if (!accessToken) toast.show({ type: 'error', text1: I18n.t('Common.signInErrors.secondFactor') });
  if (!accessToken || accessToken === before) throw new Error('The sign-in was not finished');
  if (session === currentSession()) return;
  // Somebody else has signed in, or the member anew after a sign-out: nobody who has passed a single gate.
  yield* whileSignedIn(startupNavigation);
  throw new Error('Another session has begun');
}

/** A lost answer may have been a yes. Only what the provider says counts: without a word of it, all stays as it was. */
function* readSecondFactor(): Routine {
  const accessToken = yield* select(selectAccessToken);
  const userInfo = yield* call(AuthClient.getUserInfo, { accessToken });
  yield* put(PatientTypes.userInfoFetchSuccess(userInfo));
}

function* setSecondFactor(enable: boolean): Routine {
  const gateway = yield* memberGateway();
  try {
    yield* call(gateway.setMFA, { enable });
  } catch (error) {
    if ((error as Partial<ApiRequestError>).code !== 0) throw error;
    yield* readSecondFactor();
    if ((yield* select(selectHasSecondFactor)) !== enable) throw error;
  }
}

/** The second factor is off by now, whether or not the session can be renewed at once. */
function* tryToRenew(): Routine {
  try {
    yield* refreshAuth();
  } catch {
    // The watch over the tokens renews them, or ends the session.
  }
}

function* switchSecondFactor(enable: boolean): Routine {
  if (!(yield* whileSignedIn(setSecondFactor, enable))) throw new Error('Signed out');
  if (enable) yield* signInWithSecondFactor();
  else yield* tryToRenew();
  yield* whileSignedIn(readSecondFactor);
}

/** Switches multi-factor authentication on or off. Answers whether it did. */
export function* toggleMfa(): Routine<boolean> {
  const session = currentSession();
  try {
    yield* switchSecondFactor(!(yield* select(selectHasSecondFactor)));
    yield* put(LoginTypes.toggleMfaSuccess());
    return true;
  } catch (error) {
    yield* put(LoggerTypes.error(`Error toggling MFA: ${describeFailure(error)}`));
    yield* put(LoginTypes.toggleMfaFailure());
    // A sign-out has told why, and who signs in next has nothing to do with it.
    if (session === currentSession()) toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
    return false;
  }
}

/** The way through the last gate, for members whose employer asks for a second factor. */
export function* toggleMandatoryMfa(): Routine {
  yield* put(LoginTypes.mandatoryMfaRequest());
  // Set up already, on another device or in a run that lost its network: once more would switch it off.
  const isOn = yield* select(selectHasSecondFactor);
  if (isOn) yield* put(LoginTypes.toggleMfaSuccess());
  const isPassed = isOn || ((yield* toggleMfa()) && (yield* select(selectHasSecondFactor)));
  yield* put(isPassed ? StartupTypes.mandatoryMfaToggled() : LoggerTypes.log('Failed to enable MFA for user'));
}
