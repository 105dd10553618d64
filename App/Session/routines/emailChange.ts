import type { ApiRequestError } from '@tessarin/service-clients/BaseService';
import { StartupTypes } from '../../Core/state/app';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { I18n } from '../../I18n/I18n';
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

/** What the gateway says against an address, and the text that explains it. */
const refusals = new Map<unknown, string>([
  ['invalid_email', 'Common.error.emailUpdate.invalid'],
  ['email_reuse', 'Common.error.emailUpdate.inUse'],
]);

function explainRefusal(reason: unknown): string {
  if (reason === 'spam_block') {
    const text = (name: string) => I18n.t(`ChangeEmailConfirmationScreen.alert.spamBlock.${name}`);
    alert(text('title'), text('body'), [{ text: text('accept'), onPress: () => handlePressContactSupport() }]);
    return text('body');
  }
  const message = I18n.t(refusals.get(reason) ?? 'Common.error.generic');
  alert(I18n.t('Common.error.emailUpdate.generic'), message, [{ text: I18n.t('Common.accept') }]);
  return message;
}

/** Has a link sent to the new address. Only who opens it there can go on with the change. */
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
    // Whoever has gone back is somewhere else by now, and a link that nobody follows changes nothing.
    if (getCurrentRouteName() === form) navigate('changeEmailConfirmation', { email });
    return;
  }
  // A loading layer that still covers the screen would take the alert away with it.
  yield* delay(1);
  const text = (name: string) => I18n.t(`ChangeEmailConfirmationScreen.alert.resent.${name}`);
  alert(text('title'), text('body'), [{ text: text('accept') }]);
}

/** For the sign-in with the new address. It stands here and nowhere else: no slice, log or storage may know it. */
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

/** A refused password stops the renewal of the tokens, but not the session that the member is in. */
function* signIn(member: PasswordLogin, skipStartup = false): Routine<boolean> {
  if (yield* loginWithUsernameAndPassword(member, skipStartup)) return true;
  if (yield* select(selectAccessToken)) yield* put(LoginTypes.startRefreshAuthPoll());
  return false;
}

/**
 * Whether the account's owner asks for the change. An unlocked phone in other hands must not be enough, so the password is
 * tried even when the member is signed in.
 */
function* isOwner(member: PasswordLogin): Routine<boolean> {
  if (!(yield* select(selectHasPassword))) return true;
  const accessToken = yield* select(selectAccessToken);
  if (yield* signIn(member, true)) {
    yield* alongside(holdPassword, member.password);
    return true;
  }
  // The second factor is asked for only after the right password, and only on the provider's own page.
  const { error } = yield* select(selectLoginState);
  if (error?.errorCode !== 'mfa_required') return false;
  if (!accessToken) yield* login({});
  return Boolean(yield* select(selectAccessToken));
}

/** In the place of the password page, which has done its work: its link is used up. */
function showResult(result: ParamsOf<'verifyNewEmailResult'>): void {
  const show = getCurrentRouteName() === 'verifyNewEmail' ? replace : navigate;
  show('verifyNewEmailResult', result);
}

/** Reads whether the member's record has this address, and waits for the network or the service if it has to. */
function* hasEmail(email: string): Routine<boolean> {
  const api = CoreDataApi.create(yield* select(selectAccessToken));
  for (let failures = 1; ; failures += 1) {
    // It rejects an answer that makes no sense, and another try would bring the same.
    const answer = yield* call(() => api.getPatient().catch(() => undefined));
    if (!answer || answer.ok || answer.problem === 'CLIENT_ERROR') {
      return answer?.data.data?.email?.toLowerCase() === email.toLowerCase();
    }
    yield* nextChance(failures);
  }
}

/**
 * Changes the address by the token of the mailed link. The token is good for once, so a refusal can mean that it has worked
 * before: a browser sends a request again when the answer gets lost. Only the member's record tells.
 */
function* changeEmailAuthorized(token: string, email: string): Routine {
  const api = yield* memberGateway();
  try {
    yield* call(api.changeEmail, token);
  } catch (error) {
    if (!(yield* hasEmail(email))) throw error;
  }
  // At once, and not with "Continue": a member can leave "Success!" in many ways.
  yield* put(PatientTypes.patientProfileUpdateSuccess({ email }));
  yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
  showResult({ success: true, email });
}

/** The member has opened the link and typed the password. */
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
    // Signed out meanwhile: the answer is for nobody.
    if (session !== currentSession()) return;
    const { code } = error as Partial<ApiRequestError>;
    // 403 is a link that has been used or belongs to somebody else.
    if (code !== undefined && code !== 403) {
      errors.captureMessage(`The e-mail address could not be changed. Status: ${code}`);
    }
    yield* put(PatientTypes.changeEmailFailure(error));
    // Signed in for the change alone, over the welcome screen: nobody would know that the session is there.
    if (!wasSignedIn && (yield* select(selectAccessToken))) yield* logout({ reason: 'E-mail change refused' });
    showResult({ errorType: 'emailChangeError' });
  }
}

/** After the change only the new address signs in. */
export function* runStartupAfterChangeEmail(): Routine {
  const { new_email } = (yield* select(selectPatientState)).changeEmailToken;
  if (!new_email) return;
  const password = heldPassword;
  yield* put(PatientTypes.changeEmailSuccess(new_email));
  if (password && (yield* signIn({ username: new_email, password }))) return;
  yield* login({ triggerStartupNav: true });
  if (getCurrentRouteName() !== 'verifyNewEmailResult') return;
  // Whoever has closed the sign-in page still has their session, and must not be left on a page that has done its work.
  // Only from the loading screen does a start go on after an unlock, or when the network is back.
  resetTo('loading');
  yield* put(StartupTypes.startup());
}
