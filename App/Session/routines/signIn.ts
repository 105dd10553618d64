import { toast } from '../../Components/windows/toasts';
import { StartupTypes } from '../../Core/state/app';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { errors } from '../../Platform/errors';
import { signInBrowser } from '../../Platform/signInBrowser';
import { WINDOW_BLOCKED } from '../../Platform/signInBrowser.types';
import { tabs } from '../../Platform/tabs';
import { AuthClient } from '../../Services/authClient';
import { describeFailure } from '../../Services/describeFailure';
import { call, put, type Routine, select } from '../../Store/effects';
import { askForPress } from '../askForPress';
import { currentSession } from '../endingToken';
import { resetTo } from '../goOnTo';
import { LoginTypes, selectAccessToken, selectLoginState, type Tokens } from '../state/login';
import { getSubject } from '../tokenClaims';
import { requestAccountLinking } from './accountLinking';
import { processLoginSuccess } from './afterSignIn';
import { startupNavigation } from './gates';
import { requestMessagingCredentials } from './memberData';
import { signedIn } from './otherTabs';
import { registerToken } from './pushDevice';
import { sayThatItFailed, whileSignedIn } from './sessionScope';
import { endSession, logout } from './signOut';
import { attachTenant, keepTokens, tokensOf } from './tokens';

type LoginOptions = {
  /** Walk the member through the gates to the tabs afterwards. */
  triggerStartupNav?: boolean;
  triggerLogoutOnFailure?: boolean;
  triggerSilentlogin?: boolean;
  isEphemeralSession?: boolean;
  openSignUp?: boolean;
  /** Keep the token held so far, and link the two accounts. */
  saveSecondaryAccessToken?: boolean;
};

/** Refused by the provider's own rules for this member. */
const RULES_FAILED = 'Failed to run login actions.';

/** What a member is told when no page of the provider could be shown. */
const explanations = new Map([
  ['NETWORK_ERROR', 'Common.signupErrors.networkError'],
  [WINDOW_BLOCKED, 'Common.signInErrors.blocked'],
]);

/** Members who close the sign-in page know that they did. */
const OWN_DOING = /cancel|closed|denied|another sign-in/i;

const messageOf = (error: unknown) => (error as { message?: string } | undefined)?.message ?? '';

/** Stores new tokens. Somebody else's session is ended first, with all that belongs to it. */
function* takeTokens(tokens: Tokens, member: { username?: string; secondaryAccessToken?: string | null }): Routine {
  const before = yield* select(selectLoginState);
  const isLinking = Boolean(member.secondaryAccessToken);
  if (before.accessToken && !isLinking && getSubject(before.accessToken) !== getSubject(tokens.accessToken)) {
    yield* endSession('Signed in as somebody else');
    // Some gates lie over what is open: no way back from there may lead into the home of before.
    resetTo('welcome');
    yield* put(LoginTypes.setIsLoggingOut(false));
    yield* put(LoginTypes.setIsLoggingIn(true));
  }
  yield* call(keepTokens, tokens);
  yield* put(LoginTypes.loginSuccess({ ...tokens, ...member }));
  attachTenant(tokens.customClaims ?? {});
  tabs.tell(signedIn(tokens.accessToken));
}

/** Signs the member in on the provider's own pages. Never fails toward its caller. */
export function* login(
  {
    triggerStartupNav,
    triggerLogoutOnFailure,
    triggerSilentlogin,
    isEphemeralSession,
    openSignUp,
    saveSecondaryAccessToken,
  }: LoginOptions,
  { connection }: { connection?: string | null } = {},
): Routine {
  yield* put(LoginTypes.setIsLoggingIn(true));
  try {
    if ((yield* select(({ appSession }) => appSession.isConnected)) === false) throw new Error('NETWORK_ERROR');
    // Whatever came before this may have taken too long, such as the app itself on a slow line.
    if (!triggerSilentlogin && signInBrowser.needsPress()) {
      yield* call(askForPress, { cancelable: false }, openSignUp ? 'signUp' : 'logIn');
    }
    const openPage = openSignUp ? AuthClient.signup : AuthClient.authorize;
    const credentials = yield* call(openPage, { connection, triggerSilentlogin, isEphemeralSession });
    // As it is now: the member may have taken their time, and the session may have ended meanwhile.
    const before = yield* select(selectLoginState);
    const secondaryAccessToken = saveSecondaryAccessToken ? before.accessToken : null;
    const tokens = tokensOf(credentials, before);
    yield* takeTokens(tokens, { secondaryAccessToken });
    // A sign-out meanwhile ends this too: nothing of it may reach the next member.
    if (secondaryAccessToken) yield* requestAccountLinking({});
    else yield* whileSignedIn(processLoginSuccess, tokens.customClaims?.sso, triggerStartupNav);
  } catch (error) {
    const problem = messageOf(error);
    if (problem === 'Unknown WebAuth error') errors.captureException(error);
    yield* put(LoginTypes.loginFailure(describeFailure(error)));
    if (problem === RULES_FAILED) return navigate('loginErrorScreen');
    const explanation = explanations.get(problem);
    if (explanation) toast.show({ type: 'error', text1: I18n.t(explanation) });
    else if (!OWN_DOING.test(problem)) sayThatItFailed();
    if (triggerLogoutOnFailure) yield* logout({ reason: 'Failed to login' });
  } finally {
    // Left standing, it would keep the app from looking after the session when the member returns to it.
    yield* put(LoginTypes.setIsLoggingIn(false));
    // On Android the page has sent the app to the background, where the renewal of tokens stops.
    if (yield* select(selectAccessToken)) yield* put(LoginTypes.startRefreshAuthPoll());
  }
}

export type PasswordLogin = { username: string; password: string };

/** Signs in with an address and a password. `skipStartup`: only the tokens are wanted. */
export function* loginWithUsernameAndPassword(member: PasswordLogin, skipStartup = false): Routine<boolean> {
  const session = currentSession();
  yield* put(LoginTypes.setIsLoggingIn(true));
  try {
    const result = yield* call(AuthClient.loginWithUsernameAndPassword, member);
    // Signed out meanwhile: nobody is there who has asked for this.
    if (session !== currentSession()) return false;
    if (!result.ok || !result.accessToken) {
      yield* put(LoginTypes.stopRefreshAuthPoll());
      yield* put(LoginTypes.loginFailure(result.error ?? result.problem ?? 'UNKNOWN_ERROR'));
      return false;
    }
    const { accessToken, idToken = '', expiresIn = 0, refreshToken } = result;
    const credentials = { accessToken, idToken, expiresIn, refreshToken };
    yield* takeTokens(tokensOf(credentials, yield* select(selectLoginState)), { username: member.username });
    if (!skipStartup) yield* whileSignedIn(afterPasswordLogin, member.username);
    return true;
  } catch (error) {
    yield* put(LoginTypes.stopRefreshAuthPoll());
    yield* put(LoginTypes.loginFailure(describeFailure(error)));
    return false;
  } finally {
    yield* put(LoginTypes.setIsLoggingIn(false));
  }
}

function* afterPasswordLogin(username: string): Routine {
  yield* put(StartupTypes.setPersistedLoginId(username));
  yield* requestMessagingCredentials();
  yield* startupNavigation();
  yield* put(LoginTypes.loginFetchComplete());
  yield* registerToken();
  yield* put(LoginTypes.startRefreshAuthPoll());
}
