import { isUnanswered } from '@tessarin/http';
import { I18n } from '../I18n/I18n';
import type { LoginError } from '../Session/state/login';

type Failure = LoginError | null;

const signupError = I18n.group('Common.signupErrors');

/** The error below the e-mail field, if there is one. Refusals are shown until the member types again. */
export function getEmailErrorText(isInvalid: boolean, isSubmitted: boolean, error: Failure): string | undefined {
  if (isInvalid) return signupError('invalidEmail');
  if (!isSubmitted || !error) return undefined;
  switch (error.code) {
    case 'TIMEOUT_ERROR':
    case 'NETWORK_ERROR':
      return signupError('networkError');
    case 'user_exists':
      return signupError('userExists');
    case 'too_many_attempts':
      return signupError('tooManyAttempts');
    case 'not_whitelisted':
    case 'invalid_password':
      return undefined;
    default:
      return signupError('generic');
  }
}

/** The sign-up service's reason for refusing the password. */
export function getPasswordErrorText(isShown: boolean, error: Failure): string | undefined {
  if (!isShown || error?.code !== 'invalid_password') return undefined;
  switch (error.name) {
    case 'PasswordStrengthError':
      return error.msg || I18n.t('AccountCreationScreen.passwordReqs');
    case 'PasswordDictionaryError':
      return signupError('weakPassword');
    case 'PasswordNoUserInfoError':
      return signupError('userInfoPassword');
    default:
      return undefined;
  }
}

/** The error below the field for the access code. */
export function getEnrolmentCodeErrorText(
  isInvalid: boolean,
  isSubmitted: boolean,
  error: Failure,
): string | undefined {
  const invalid = I18n.t('EnrolmentCodeScreen.error.invalid');
  if (isInvalid) return invalid;
  if (!isSubmitted || !error) return undefined;
  if (isUnanswered(error.code)) return signupError('networkError');
  // The sign-up had no usable answer, so the code may be right.
  if (error.code === 'script_error') return signupError('generic');
  // The code has worked, but signing in to the new account has failed. A second try then finds the account.
  if (error.errorCode || error.code === 'user_exists') return signupError('userExists');
  return invalid;
}
