import Auth0 from 'react-native-auth0';
import { clock } from './clock';
import { signInToSandbox } from './sandboxSignIn';
import type { SignInBrowser } from './signInBrowser.types';

const LEGACY_CALLBACK = { useLegacyCallbackUrl: true };

const pagesOf = (issuer: string, clientId: string) =>
  new Auth0({
    domain: issuer.replace(/^https:\/\//, ''),
    clientId,
    // Otherwise, the tokens would be bound to a key in the package, and refused in the app's own requests.
    useDPoP: false,
  }).webAuth;

/** The package puts its own sentence before the provider's message. */
const inWordsOfProvider = (error: Error): never => {
  throw Object.assign(error, { message: error.message.split(' CAUSE: ').at(-1) });
};

/** Only the sandbox has an address without https, and only development builds accept it. */
const isSandbox = (issuer: string) => __DEV__ && issuer.startsWith('http:');

export const signInBrowser: SignInBrowser = {
  async authorize(request) {
    const { issuer, clientId, scope, audience, connection, silent, ephemeral, parameters } = request;
    if (isSandbox(issuer)) return signInToSandbox(request);
    const { accessToken, idToken, refreshToken, expiresAt } = await pagesOf(issuer, clientId)
      .authorize(
        {
          scope,
          audience,
          connection: connection ?? undefined,
          additionalParameters: silent ? { ...parameters, prompt: 'none' } : parameters,
        },
        { ...LEGACY_CALLBACK, ephemeralSession: ephemeral },
      )
      .catch(inWordsOfProvider);
    return { accessToken, idToken, refreshToken, expiresIn: Math.round(expiresAt - clock.now() / 1000) };
  },
  needsPress: () => false,
  returnToPage: () => undefined,
  clearSession(issuer, clientId) {
    const cleared = isSandbox(issuer)
      ? fetch(`${issuer}/v2/logout`)
      : pagesOf(issuer, clientId).clearSession({}, LEGACY_CALLBACK);
    cleared.catch(() => undefined);
  },
};
