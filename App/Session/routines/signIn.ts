import { toast } from '../../Components/windows/toasts';
import { StartupTypes } from '../../Core/state/app';
import { I18n } from '../../I18n/I18n';
import type { TextKey } from '../../I18n/textKeys';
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
  /** Continue with the gates and the tabs afterwards. */
  triggerStartupNav?: boolean;
  triggerLogoutOnFailure?: boolean;
  triggerSilentlogin?: boolean;
  isEphemeralSession?: boolean;
  openSignUp?: boolean;
  /** Keep the current token, and link the two accounts. */
  saveSecondaryAccessToken?: boolean;
};

/** The provider's message when its own rules refuse the member. */
const RULES_FAILED = 'Failed to run login actions.';

/** The texts for failures before the provider's page has opened. */
const explanations = new Map<string, TextKey>([
  ['NETWORK_ERROR', 'Common.signupErrors.networkError'],
  [WINDOW_BLOCKED, 'Common.signInErrors.blocked'],
]);

/** Members who have closed the sign-in page themselves need no explanation. */
const OWN_DOING = /cancel|closed|denied|another sign-in/i;

const messageOf = (error: unknown) => (error as { message?: string } | undefined)?.message ?? '';

/** Stores new tokens. If another member was signed in, their session and data are removed first. */
function* takeTokens(tokens: Tokens, member: { username?: string; secondaryAccessToken?: string | null }): Routine {
  const before = yield* select(selectLoginState);
  const isLinking = Boolean(member.secondaryAccessToken);
  if (before.accessToken && !isLinking && getSubject(before.accessToken) !== getSubject(tokens.accessToken)) {
    yield* endSession('Signed in as somebody else');
    // Some gates open above the current screens, and going back from there must not lead to the other member's home.
    resetTo('welcome');
    yield* put(LoginTypes.setIsLoggingOut(false));
    yield* put(LoginTypes.setIsLoggingIn(true));
  }
  yield* call(keepTokens, tokens);
  yield* put(LoginTypes.loginSuccess({ ...tokens, ...member }));
  attachTenant(tokens.customClaims ?? {});
  tabs.tell(signedIn(tokens.accessToken));
}

/**
 * Browsers open the provider's page only after a press. The last one may be too long ago. Safari also refuses if the app
 * has repeated a press that came before it had loaded.
 */
async function openAfterPress<Answer>(open: () => Promise<Answer>, button: 'logIn' | 'signUp'): Promise<Answer> {
  if (!signInBrowser.needsPress()) {
    try {
      return await open();
    } catch (error) {
      if (messageOf(error) !== WINDOW_BLOCKED) throw error;
    }
  }
  await askForPress({ cancelable: false }, button);
  return open();
}

/** Signs the member in on the provider's pages. Never throws. */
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
    const openPage = () =>
      (openSignUp ? AuthClient.signup : AuthClient.authorize)({ connection, triggerSilentlogin, isEphemeralSession });
    const credentials = yield* triggerSilentlogin
      ? call(openPage)
      : call(openAfterPress, openPage, openSignUp ? 'signUp' : 'logIn');
    // Read only now, because the session may have ended while the member was signing in.
    const before = yield* select(selectLoginState);
    const secondaryAccessToken = saveSecondaryAccessToken ? before.accessToken : null;
    const tokens = tokensOf(credentials, before);
    yield* takeTokens(tokens, { secondaryAccessToken });
    // A sign-out in the meantime also ends this, so that nothing of it reaches the next member.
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
    // While this flag is set, the app doesn't check the session when the member returns.
    yield* put(LoginTypes.setIsLoggingIn(false));
    // On Android, the page has sent the app to the background, which stops the renewal of the tokens.
    if (yield* select(selectAccessToken)) yield* put(LoginTypes.startRefreshAuthPoll());
  }
}

export type PasswordLogin = { username: string; password: string };

/** Signs in with an address and a password. With `skipStartup`, only the tokens are stored. */
export function* loginWithUsernameAndPassword(member: PasswordLogin, skipStartup = false): Routine<boolean> {
  const session = currentSession();
  yield* put(LoginTypes.setIsLoggingIn(true));
  try {
    const result = yield* call(AuthClient.loginWithUsernameAndPassword, member);
    // Signed out in the meantime: drop the answer.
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
