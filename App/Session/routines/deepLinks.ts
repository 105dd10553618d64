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
 * A link from outside is stored first. It is followed at once when the member has come far enough, else at the end of
 * the gates, or when the app is unlocked. There is one at a time, and it is good for an hour.
 */

const ICBT_SERVICES = ['icbt_guided', 'icbt_self_serve'];

const selectLink = (state: RootState) => state.deeplink;

const textOf = (value: unknown): string | undefined => (typeof value === 'string' && value ? value : undefined);

const isSignIn = (path: string) => path.includes('action/login');

/** Links that lead to the gates themselves, or have nothing to do with them. */
function skipsGates(path: string, accessToken: string | null): boolean {
  if (isSignIn(path)) return true;
  // A start that leads to the tabs would sweep the page away, and with it the password that is being typed there.
  if (path.includes('verifyemail')) return !accessToken || !isStarting();
  return !accessToken && path.includes('signupEnrolmentCode');
}

function mayBeFollowed(state: RootState): boolean {
  const { path, readyToProcess } = selectLink(state);
  // A sign-in ends the session, locked or not.
  if (path && isSignIn(path)) return true;
  if (isLocked(state)) return false;
  return skipsGates(path ?? '', selectAccessToken(state)) || (readyToProcess && !isAtGate());
}

/** Refuses the stored link, and tells the member why. */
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

/** Ends when the link can be followed. A session that ends before takes the link with it. */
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
    // A sign-in that was cancelled ends as well, and the link is still what the member wants.
    if (SESSION_ENDS.includes(action.type) && isSignedIn) return yield* rejectDeferredDeeplink();
    if (action.type === loginSuccess.type) isSignedIn = true;
    if (action.type === follow.type || action.ready) return;
  }
}

/** Has the stored link followed, if there is one whose time has come. */
export function* followWaitingLink(): Routine<boolean> {
  const { path, props } = yield* select(selectLink);
  if ((!path && !props.type) || !(yield* select(mayBeFollowed))) return false;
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
      errors.captureMessage(message);
      return;
    }
    // The provider's answer to a sign-in.
    if (textOf(params['+non_branch_link'])?.startsWith(AppConfig.AUTH0_URL)) return;
    const { path, props } = parseBranchParams(params);
    if (props['~referring_link']) {
      _Analytics.trackEvent('deep_link_opened', reportedParams({ ...props, trigger: path }));
    }
    if (!path && !props.type) return;
    if (waiting) yield* cancel(waiting);
    // The slice would lay the new link's parameters over those of the last one.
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
    // The only link of a browser is the page's own address.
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
  // A link is no press. Who closes the question stays at the welcome.
  if (device.platform === 'web') yield* call(askForPress);
  yield* put(LoginTypes.loginRequestWithConnection(connection));
  const next = textOf(props.second_action);
  // A sign-in that led to the next one would never let the member in.
  if (next && !isSignIn(next)) yield* put(DeeplinkTypes.setDeferredDeeplink(path, props));
}

/** Nobody may give their account the address that somebody else has asked for. */
function* isOwnAddress(address: string): Routine<boolean> {
  const { accessToken, customClaims } = yield* select(selectLoginState);
  const known = (yield* select(selectPatientProfile)).email ?? customClaims.email;
  return !accessToken || !known || known.toLowerCase() === address.toLowerCase();
}

/** The mailed link that confirms a new e-mail address. */
export function* verifyNewEmailDeeplink(props: DeeplinkProps): Routine {
  const content = decodeBase64Token(textOf(props.token) ?? '');
  const expiration_date = textOf(content.expiration_date);
  const new_email = textOf(content.new_email);
  const old_email = textOf(content.old_email);
  const token = textOf(content.token);
  const expiry = Date.parse(expiration_date ?? '');
  if (old_email && !(yield* isOwnAddress(old_email))) {
    // A second link from the mail may come while "Success!" is shown, which still has a way on for the member.
    push('verifyNewEmailResult', { errorType: 'tokenInvalid' });
    return;
  }
  yield* put(PatientTypes.setChangeEmailToken({ expiration_date, new_email, old_email, token }));
  if (expiry < clock.now()) navigate('verifyNewEmailResult', { errorType: 'tokenExpired' });
  else if (expiry && new_email && old_email && token) navigate('verifyNewEmail');
  else navigate('verifyNewEmailResult', { errorType: 'tokenInvalid' });
}

/** What became of a link: followed, followed but still needed, or refused for a reason. */
type Outcome = 'done' | 'kept' | RejectionReason;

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
  if (path === 'verifyemail') {
    // A gate that is still to come sweeps this page away, and the last one shows it again; the change takes the link.
    yield* verifyNewEmailDeeplink(props);
    return 'kept';
  }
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
    if (outcome === 'kept') return;
    if (outcome !== 'done') yield* rejectDeferredDeeplink(outcome, path, props);
    yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
  } catch (error) {
    yield* put(DeeplinkTypes.processDeferredDeeplinkFailure(describeFailure(error)));
  }
}
