import type { ApiRequestError } from '@tessarin/service-clients/BaseService';
import { StartupTypes } from '../../Core/state/app';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { I18n } from '../../I18n/I18n';
import type { TextKey } from '../../I18n/textKeys';
import { getCurrentRouteName, navigate, replace } from '../../Navigation/navigation';
import type { ParamsOf } from '../../Navigation/routes';
import { alert } from '../../Platform/alert';
import { errors } from '../../Platform/errors';
import { CoreDataApi } from '../../Services/coreDataApi';
import { call, delay, put, type Routine, select, take } from '../../Store/effects';
import { currentSession } from '../endingToken';
import { resetTo } from '../goOnTo';
import { LoginTypes, selectAccessToken, selectHasPassword, selectLoginState } from '../state/login';
import { type PatientAction, PatientTypes, selectPatientState } from '../state/patient';
import { handlePressContactSupport } from '../support';
import { memberGateway } from './memberServices';
import { alongside, nextChance, whileSignedIn } from './sessionScope';
import { login, loginWithUsernameAndPassword, type PasswordLogin } from './signIn';
import { logout } from './signOut';

/** The gateway's reasons for refusing an address, with the texts that explain them. */
const refusals = new Map<unknown, TextKey>([
  ['invalid_email', 'Common.error.emailUpdate.invalid'],
  ['email_reuse', 'Common.error.emailUpdate.inUse'],
]);

function explainRefusal(reason: unknown): string {
  if (reason === 'spam_block') {
    const text = I18n.group('ChangeEmailConfirmationScreen.alert.spamBlock');
    alert(text('title'), text('body'), [{ text: text('accept'), onPress: () => handlePressContactSupport() }]);
    return text('body');
  }
  const message = I18n.t(refusals.get(reason) ?? 'Common.error.generic');
  alert(I18n.t('Common.error.emailUpdate.generic'), message, [{ text: I18n.t('Common.accept') }]);
  return message;
}

/** Requests an e-mail to the new address. The change continues only with the link in it. */
export function* changeEmail({ email, resend }: PatientAction<'patientEmailChangeRequest'>): Routine {
  if (!email) {
    yield* put(PatientTypes.patientEmailChangeFailure(I18n.t('Common.error.emailUpdate.invalid')));
    return;
  }
  const form = getCurrentRouteName();
  try {
    const api = yield* memberGateway();
    yield* call(api.changeEmailIntent, { new_email: email, use_deeplink: true });
  } catch (error) {
    const { error_code } = ((error as ApiRequestError).additionalInfo ?? {}) as { error_code?: string };
    yield* put(PatientTypes.patientEmailChangeFailure(explainRefusal(error_code)));
    return;
  }
  yield* put(PatientTypes.patientEmailChangeSuccess());
  if (!resend) {
    // If the member has left the form, stay where they are. The change has no effect until they open the link.
    if (getCurrentRouteName() === form) navigate('changeEmailConfirmation', { email });
    return;
  }
  // If a loading layer still covers the screen, closing it would close the alert, too.
  yield* delay(1);
  const text = I18n.group('ChangeEmailConfirmationScreen.alert.resent');
  alert(text('title'), text('body'), [{ text: text('accept') }]);
}

/**
 * For the sign-in with the new address. Kept only here, because passwords must not be in the state, the logs or the
 * storage.
 */
let heldPassword: string | undefined;

const CHANGE_ENDS = [
  PatientTypes.changeEmailSuccess.type,
  PatientTypes.changeEmailFailure.type,
  PatientTypes.setChangeEmailToken.type,
];

function* holdPassword(password: string): Routine {
  heldPassword = password;
  try {
    yield* take(CHANGE_ENDS);
  } finally {
    heldPassword = undefined;
  }
}

/**
 * Signs in. A refused password stops the renewal of the tokens, so this starts it again if the member is still signed
 * in.
 */
function* signIn(member: PasswordLogin, skipStartup = false): Routine<boolean> {
  if (yield* loginWithUsernameAndPassword(member, skipStartup)) return true;
  if (yield* select(selectAccessToken)) yield* put(LoginTypes.startRefreshAuthPoll());
  return false;
}

/**
 * Checks the account's password, even if the member is signed in, because someone else may be holding the unlocked
 * phone.
 */
function* isOwner(member: PasswordLogin): Routine<boolean> {
  if (!(yield* select(selectHasPassword))) return true;
  const accessToken = yield* select(selectAccessToken);
  if (yield* signIn(member, true)) {
    yield* alongside(holdPassword, member.password);
    return true;
  }
  // The provider asks for the second factor only after the right password, and only on its own page.
  const { error } = yield* select(selectLoginState);
  if (error?.errorCode !== 'mfa_required') return false;
  if (!accessToken) yield* login({});
  return Boolean(yield* select(selectAccessToken));
}

/** Shows the result. It replaces the password page, because the link there has been used. */
function showResult(result: ParamsOf<'verifyNewEmailResult'>): void {
  const show = getCurrentRouteName() === 'verifyNewEmail' ? replace : navigate;
  show('verifyNewEmailResult', result);
}

/** Whether the member's record has this address. Waits for the network or the service if necessary. */
function* hasEmail(email: string): Routine<boolean> {
  const api = CoreDataApi.create(yield* select(selectAccessToken));
  for (let failures = 1; ; failures += 1) {
    // `getPatient` rejects unreadable answers, which another try would not change.
    const answer = yield* call(() => api.getPatient().catch(() => undefined));
    if (!answer || answer.ok || answer.problem === 'CLIENT_ERROR') {
      return answer?.data.data?.email?.toLowerCase() === email.toLowerCase();
    }
    yield* nextChance(failures);
  }
}

/**
 * Changes the address with the token from the e-mail. Each token works only once, and browsers repeat a request if its
 * answer gets lost. So a refusal can mean that the first request has succeeded, and the member's record shows whether
 * it has.
 */
function* changeEmailAuthorized(token: string, email: string): Routine {
  const api = yield* memberGateway();
  try {
    yield* call(api.changeEmail, token);
  } catch (error) {
    if (!(yield* hasEmail(email))) throw error;
  }
  // Not only when the member presses "Continue", because they can leave the result page in other ways.
  yield* put(PatientTypes.patientProfileUpdateSuccess({ email }));
  yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
  showResult({ success: true, email });
}

/** Runs when the member has opened the link and typed the password. */
export function* authorizeAndChangeEmail({ password }: PatientAction<'changeEmailRequest'>): Routine {
  const { changeEmailToken } = yield* select(selectPatientState);
  const { old_email = '', new_email = '', token = '' } = changeEmailToken;
  const wasSignedIn = Boolean(yield* select(selectAccessToken));
  const session = currentSession();
  yield* put(PatientTypes.setChangeEmailToken({ new_email, token }));
  try {
    if (!(yield* isOwner({ username: old_email, password }))) throw new Error('The password was refused');
    yield* whileSignedIn(changeEmailAuthorized, token, new_email);
  } catch (error) {
    // Signed out in the meantime: drop the answer.
    if (session !== currentSession()) return;
    const { code } = error as Partial<ApiRequestError>;
    // 403 means that the link has been used, or belongs to another account.
    if (code !== undefined && code !== 403) {
      errors.captureMessage(`The e-mail address could not be changed. Status: ${code}`);
    }
    yield* put(PatientTypes.changeEmailFailure(error));
    // The member has signed in only for this change, and the welcome screen beneath doesn't show that they are signed
    // in.
    if (!wasSignedIn && (yield* select(selectAccessToken))) yield* logout({ reason: 'E-mail change refused' });
    showResult({ errorType: 'emailChangeError' });
  }
}

/** After the change, members can sign in only with the new address. */
export function* runStartupAfterChangeEmail(): Routine {
  const { new_email } = (yield* select(selectPatientState)).changeEmailToken;
  if (!new_email) return;
  const password = heldPassword;
  yield* put(PatientTypes.changeEmailSuccess(new_email));
  if (password && (yield* signIn({ username: new_email, password }))) return;
  yield* login({ triggerStartupNav: true });
  if (getCurrentRouteName() !== 'verifyNewEmailResult') return;
  // Members who close the sign-in page are still signed in, and must not stay on the finished page. A start continues
  // after an unlock or a lost network only if it began on the loading screen.
  resetTo('loading');
  yield* put(StartupTypes.startup());
}
