import Auth0 from 'react-native-auth0';
import { clock } from './clock';
import { signInToSandbox } from './sandboxSignIn';
import type { SignInBrowser } from './signInBrowser.types';

const LEGACY_CALLBACK = { useLegacyCallbackUrl: true };

const pagesOf = (issuer: string, clientId: string) =>
  new Auth0({
    domain: issuer.replace(/^https:\/\//, ''),
    clientId,
    // Tokens that are bound to a key of the package would be refused wherever the app itself sends them.
    useDPoP: false,
  }).webAuth;

/** The package puts a sentence of its own before what the provider says. */
const inWordsOfProvider = (error: Error): never => {
  throw Object.assign(error, { message: error.message.split(' CAUSE: ').at(-1) });
};

/** Only the sandbox has such an address, and production builds don't know it. */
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
