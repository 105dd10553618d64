import { TradwenUnAuthenticated } from '@tessarin/service-clients/tradwen';
import { isRecord } from '@tessarin/shape';
import { AppConfig } from '../../Config/AppConfig';
import { LoggerTypes } from '../../Core/state/logger';
import { I18n } from '../../I18n/I18n';
import { navigate, replace } from '../../Navigation/navigation';
import { AuthClient, type SignupRefusal } from '../../Services/authClient';
import { describeFailure } from '../../Services/describeFailure';
import { call, put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { type LoginError, LoginTypes, type SignupProps } from '../state/login';
import { registerToken } from './pushDevice';
import { whileSignedIn } from './sessionScope';
import { loginWithUsernameAndPassword } from './signIn';

const passwordTexts: Record<string, string> = {
  PasswordStrengthError: 'invalidPassword',
  PasswordDictionaryError: 'weakPassword',
  PasswordNoUserInfoError: 'userInfoPassword',
};

function refusalText({ code, name = '' }: SignupRefusal, flowId: string): string {
  if (code === 'user_exists') {
    const text = flowId === 'dobMatchUidSignup' ? 'emailMatchingOtherUser' : 'userExists';
    return I18n.t(`Common.signupErrors.${text}`);
  }
  if (code !== 'invalid_password') return '';
  return Object.hasOwn(passwordTexts, name) ? I18n.t(`Common.signupErrors.${passwordTexts[name]}`) : name;
}

/** The error of a refused sign-up, with the text for the form. */
export const normalizeCreateAccountPasswordErrors = (refusal: SignupRefusal, flowId: string): LoginError => ({
  code: refusal.code,
  name: refusal.name,
  msg: refusalText(refusal, flowId),
});

/** Opens the page that explains the refusal, unless the form explains it. */
function* explainRefusal({ statusCode, name }: SignupRefusal, signup: SignupProps): Routine {
  const hasOwnId = Boolean(signup.employeeId) && signup.employeeId !== signup.username;
  // The sign-up rules of the member's employer have refused it.
  const isRefusedByRules = statusCode === 500 || (statusCode === 400 && name === 'InternalExtensibilityError');
  if (!isRefusedByRules) {
    if (hasOwnId && statusCode !== 400) navigate('infoWarning_unknownError');
    return;
  }
  if (hasOwnId) return navigate('infoWarning_uniqueIdError');
  if (signup.enrolmentCode) return replace('infoWarning_enrolmentCode');
  if (signup.organizationEnrolmentCode) return;
  const takesCodes = yield* select(({ features }: RootState) => features.organizationEnrolmentCode);
  navigate(takesCodes ? 'infoWarning_invitedEmailErrorWithOrgEnrolmentCode' : 'infoWarning_invitedEmailError');
}

/** Creates an account with an address and a password, and signs in the new member. */
export function* createAccount({ signupProps }: { signupProps: SignupProps }): Routine {
  const { username, password, employeeId = '', flowId } = signupProps;
  try {
    const { ok, problem, data } = yield* call(AuthClient.createAccount, {
      ...signupProps,
      employeeId,
      flags: { emailVerificationRequired: 'true' },
    });
    if (ok) {
      yield* loginWithUsernameAndPassword({ username, password });
      yield* put(LoginTypes.createAccountSuccess(flowId));
      yield* whileSignedIn(registerToken);
      return;
    }
    if (!isRecord(data)) throw new Error(`The sign-up was not answered: ${problem}`);
    const error = normalizeCreateAccountPasswordErrors(data, flowId);
    yield* put(LoginTypes.createAccountFailure(error, username, password));
    yield* explainRefusal(data, signupProps);
  } catch (error) {
    const failure = { code: 'script_error', name: '', msg: describeFailure(error) };
    yield* put(LoginTypes.createAccountFailure(failure, username, password));
    navigate('infoWarning_unknownError');
  }
}

/** Requests an e-mail with which the member can choose a new password. */
export function* resetPassword({ username }: { username: string }): Routine {
  try {
    const gateway = new TradwenUnAuthenticated(AppConfig.TRADWEN_DOMAIN);
    yield* call(gateway.resetPassword, { email: username, brand_id: AppConfig.BRAND_ID });
    yield* put(LoggerTypes.log('Successfully sent password reset request'));
  } catch (error) {
    yield* put(LoggerTypes.error(`Error requesting password reset ${describeFailure(error)}`));
  }
}
