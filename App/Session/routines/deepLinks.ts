import { buffers, eventChannel, type Task } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { toast } from '../../Components/windows/toasts';
import { AppConfig } from '../../Config/AppConfig';
import { _Analytics } from '../../Core/analytics';
import { type DeeplinkProps, DeeplinkTypes, type RejectionReason } from '../../Core/state/deeplink';
import { LoggerTypes } from '../../Core/state/logger';
import { decodeBase64Token } from '../../Core/text';
import { I18n } from '../../I18n/I18n';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { getRouteNames, navigate, push } from '../../Navigation/navigation';
import { clock } from '../../Platform/clock';
import { deepLinks } from '../../Platform/deepLinks';
import type { LinkEvent } from '../../Platform/deepLinks.types';
import { device } from '../../Platform/device';
import { errors } from '../../Platform/errors';
import { clearAllQueryParamsAndHash } from '../../Platform/pageAddress';
import { describeFailure } from '../../Services/describeFailure';
import { call, cancel, delay, put, type Routine, select, spawn, take } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { askForPress } from '../askForPress';
import { guardLink } from '../linkGuard';
import { parseBranchParams, reportedParams } from '../linkParams';
import { isAtGate, isLocked, isStarting } from '../locks';
import { AccountLinkingTypes } from '../state/accountLinking';
import { LoginTypes, selectAccessToken, selectLoginState } from '../state/login';
import { PatientTypes, selectPatientProfile } from '../state/patient';
import { enrolWithEnrolmentCodeDeeplink } from './enrolment';
import { SESSION_ENDS, whileSignedIn } from './sessionScope';
import { logout } from './signOut';

/**
 * Every link from outside is stored first. It opens at once if the member has passed the gates and the app is unlocked,
 * and otherwise as soon as that is the case. Only one link is stored at a time, and it expires after an hour.
 */

const ICBT_SERVICES = ['icbt_guided', 'icbt_self_serve'];

/** What happened to a link: opened, opened but still needed, or rejected for a reason. */
type Outcome = 'done' | 'kept' | RejectionReason;

const selectLink = (state: RootState) => state.deeplink;

const textOf = (value: unknown): string | undefined => (typeof value === 'string' && value ? value : undefined);

const isSignIn = (path: string) => path.includes('action/login');

/** Whether the link may open before the member has passed the gates. */
function skipsGates(path: string, accessToken: string | null): boolean {
  if (isSignIn(path)) return true;
  // While the app is starting, the tabs would replace this page, and the member would lose the password typed there.
  if (path.includes('verifyemail')) return !accessToken || !isStarting();
  return !accessToken && path.includes('signupEnrolmentCode');
}

function mayBeFollowed(state: RootState): boolean {
  const { path, readyToProcess } = selectLink(state);
  // Signing in ends the session, so the lock doesn't matter.
  if (path && isSignIn(path)) return true;
  if (isLocked(state)) return false;
  return skipsGates(path ?? '', selectAccessToken(state)) || (readyToProcess && !isAtGate());
}

/** Rejects the stored link, and tells the member why. */
export function* rejectDeferredDeeplink(
  given?: RejectionReason,
  path: string | null = null,
  props: DeeplinkProps = {},
): Routine {
  const reason = given ?? ((yield* select(selectAccessToken)) ? 'incompleteProfile' : 'unauthorized');
  yield* put(DeeplinkTypes.rejectDeferredDeeplink(reason, path, props));
  const reported = reportedParams({ ...props, trigger: path });
  _Analytics.trackEvent('deep_link_rejected', {
    reason,
    trigger: reported.trigger ?? null,
    id: reported.id ?? null,
    services: reported.services ?? null,
    $marketing_title: reported.$marketing_title,
    '~referring_link': reported['~referring_link'],
  });
  toast.show({ text1: I18n.t('Deeplinks.error.title'), text2: I18n.t(`Deeplinks.error.${reason}`) });
}

/** Waits until the link can open. If the session ends first, the link is rejected. */
function* waitDeferredLinkResolution(): Routine {
  const { setReadyToProcess, processDeferredDeeplink: follow } = DeeplinkTypes;
  const { loginSuccess } = LoginTypes;
  let isSignedIn = Boolean(yield* select(selectAccessToken));
  while (true) {
    const action = yield* take<{ type: string; ready?: boolean }>([
      ...SESSION_ENDS,
      loginSuccess.type,
      setReadyToProcess.type,
      follow.type,
    ]);
    // A cancelled sign-in also ends a session, but the member still wants to follow the link.
    if (SESSION_ENDS.includes(action.type) && isSignedIn) return yield* rejectDeferredDeeplink();
    if (action.type === loginSuccess.type) isSignedIn = true;
    if (action.type === follow.type || action.ready) return;
  }
}

/** Opens the stored link if it hasn't opened yet and that is possible now. Returns whether it does. */
export function* followWaitingLink(): Routine<boolean> {
  const { path, props, isOpened } = yield* select(selectLink);
  if (isOpened || (!path && !props.type) || !(yield* select(mayBeFollowed))) return false;
  yield* put(DeeplinkTypes.processDeferredDeeplink());
  return true;
}

export function* watchDeeplinkRequests(): Routine {
  const events = eventChannel<LinkEvent>((emit) => deepLinks.subscribe(emit), buffers.expanding());
  let waiting: Task | undefined;

  function* receive({ error, params = {} }: LinkEvent): Routine {
    if (error) {
      const message = `Error while processing deeplink ${describeFailure(error)}`;
      yield* put(LoggerTypes.error(message));
      errors.captureMessage(message, { level: 'warning' });
      return;
    }
    // This is the identity provider's answer to a sign-in.
    if (textOf(params['+non_branch_link'])?.startsWith(AppConfig.AUTH0_URL)) return;
    const { path, props } = parseBranchParams(params);
    if (props['~referring_link']) {
      _Analytics.trackEvent('deep_link_opened', reportedParams({ ...props, trigger: path }));
    }
    if (!path && !props.type) return;
    if (waiting) yield* cancel(waiting);
    // Otherwise the slice would merge the new link's parameters with those of the last one.
    yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
    yield* put(DeeplinkTypes.setDeferredDeeplink(path, props));
    if (!(yield* followWaitingLink())) waiting = yield* spawn(waitDeferredLinkResolution);
  }

  while (true) {
    const event = (yield saga.take(events)) as LinkEvent;
    try {
      yield* receive(event);
    } catch (error) {
      yield* put(LoggerTypes.error(`Fatal error while processing deeplink requests: ${describeFailure(error)}`));
    }
    // In browsers, the page's own address is the only link.
    if (device.platform === 'web') return;
  }
}

function* signInWithConnection(connection: string, path: string, props: DeeplinkProps): Routine {
  yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
  if (yield* select(selectAccessToken)) yield* logout({ reason: 'Log out before log in deeplink' });
  clearAllQueryParamsAndHash();
  yield* put(AccountLinkingTypes.resetAccountLinking());
  yield* put(LoginTypes.setConnection(connection));
  yield* delay(350);
  const next = textOf(props.second_action);
  // If a sign-in led to another one, the member would never get in.
  if (next && !isSignIn(next)) yield* put(DeeplinkTypes.setDeferredDeeplink(path, props));
  // Browsers need a press to open the sign-in window. Members who close the question stay on the welcome screen, and the
  // link waits until they sign in there.
  if (device.platform === 'web') yield* call(askForPress);
  yield* put(LoginTypes.loginRequestWithConnection(connection));
}

/** Whether the address belongs to the signed-in member. Another person's link must not change this account. */
function* isOwnAddress(address: string): Routine<boolean> {
  const { accessToken, customClaims } = yield* select(selectLoginState);
  const known = (yield* select(selectPatientProfile)).email ?? customClaims.email;
  return !accessToken || !known || known.toLowerCase() === address.toLowerCase();
}

/** Follows the link from the e-mail that confirms a new address. */
export function* verifyNewEmailDeeplink(props: DeeplinkProps): Routine<Outcome> {
  const content = decodeBase64Token(textOf(props.token) ?? '');
  const expiration_date = textOf(content.expiration_date);
  const new_email = textOf(content.new_email);
  const old_email = textOf(content.old_email);
  const token = textOf(content.token);
  const expiry = Date.parse(expiration_date ?? '');
  if (old_email && !(yield* isOwnAddress(old_email))) {
    // Opens above the current screen, because that may be the result of the first link, with a button that the member
    // still needs.
    push('verifyNewEmailResult', { errorType: 'tokenInvalid' });
    return 'done';
  }
  yield* put(PatientTypes.setChangeEmailToken({ expiration_date, new_email, old_email, token }));
  if (expiry >= clock.now() && new_email && old_email && token) {
    navigate('verifyNewEmail');
    // The gates can replace this page, so the link is kept and opened again after the last one. Changing the address
    // removes it.
    return 'kept';
  }
  navigate('verifyNewEmailResult', { errorType: expiry < clock.now() ? 'tokenExpired' : 'tokenInvalid' });
  return 'done';
}

function* openRoute(path: string, props: DeeplinkProps): Routine<Outcome> {
  const { eligibleServices } = yield* select(selectPatientProfile);
  const isEligible = (id: string) => Object.hasOwn(eligibleServices, id) && Boolean(eligibleServices[id]);
  if (path === 'navigateToIcbt') {
    if (!ICBT_SERVICES.some(isEligible)) return 'notEligible';
    navigate('mindTab', { tabName: 'Toolkits - Mind' });
    return 'done';
  }
  const services = textOf(props.services)?.split(',') ?? [];
  if (!services.every(isEligible)) return 'notEligible';
  const params = getRouteNames().includes(path) ? guardLink(path, props) : undefined;
  if (!params) return 'invalidLink';
  navigate(path, params);
  return 'done';
}

function* followAction(action: string | undefined, path: string, props: DeeplinkProps): Routine<Outcome> {
  const command = textOf(props.command_post);
  if (action === 'newConsult' && command) {
    yield* put(PatientHistoryTypes.createEpisodeRequest(null, command));
    return 'done';
  }
  const connection = textOf(props.connection);
  if (action !== 'login' || !connection) return 'invalidLink';
  yield* signInWithConnection(connection, path, props);
  return 'kept';
}

function* followLink(path: string | null, props: DeeplinkProps): Routine<Outcome> {
  if (props.type) yield* put(LoggerTypes.error('Unknown deeplink type passed'));
  if (props.type || !path) return 'invalidLink';
  const [kind, action] = path.split('/');
  if (kind === 'action') return yield* followAction(action, path, props);
  if (path === 'signupEnrolmentCode' && (yield* select(selectAccessToken))) {
    const code = textOf(props.code);
    if (!code) return 'invalidLink';
    yield* whileSignedIn(enrolWithEnrolmentCodeDeeplink, code);
    return 'done';
  }
  if (path === 'verifyemail') return yield* verifyNewEmailDeeplink(props);
  return yield* openRoute(path, props);
}

export function* processDeferredDeeplink(): Routine {
  if (!(yield* select(mayBeFollowed))) return;
  const { path, props, expiry } = yield* select(selectLink);
  if (!expiry || clock.now() >= expiry) {
    _Analytics.trackEvent('deep_link_expired', reportedParams({ ...props, trigger: path }));
    yield* put(DeeplinkTypes.processDeferredDeeplinkExpired());
    return;
  }
  try {
    const outcome = yield* followLink(path, props);
    if (outcome === 'kept') {
      yield* put(DeeplinkTypes.keepDeferredDeeplink());
      return;
    }
    if (outcome !== 'done') yield* rejectDeferredDeeplink(outcome, path, props);
    yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
  } catch (error) {
    yield* put(DeeplinkTypes.processDeferredDeeplinkFailure(describeFailure(error)));
  }
}
