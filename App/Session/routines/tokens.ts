import { secretKey } from '../../Config/storageKeys';
import { _Analytics, LAUNCH_CATEGORY } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { clock } from '../../Platform/clock';
import { credentials } from '../../Platform/credentials';
import { device } from '../../Platform/device';
import { restart } from '../../Platform/restart';
import type { Credentials } from '../../Platform/signInBrowser.types';
import { storage } from '../../Platform/storage';
import { tabs } from '../../Platform/tabs';
import { AuthClient } from '../../Services/authClient';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { AUTH_POLL_MILLISECONDS, MINUTE_IN_MILLISECOND } from '../authHelpers';
import { currentSession } from '../endingToken';
import { type CustomClaims, LoginTypes, selectLoginState, type Tokens } from '../state/login';
import { getCustomClaims, getExpiration, getExpirationOf, getSubject } from '../tokenClaims';
import { requestMessagingCredentials } from './memberData';
import { endBrokenSession } from './sessionScope';

/** The refresh token is written first: the next start can do without all others. */
const STORED = ['refreshToken', 'accessToken', 'idToken'] as const;
const PASSING_TROUBLE = ['NETWORK_ERROR', 'TIMEOUT_ERROR'];
const RENEW_BEFORE_MILLISECONDS = 2 * MINUTE_IN_MILLISECOND;

type Held = { accessToken: string | null; refreshToken: string | null };

const stored = async (field: (typeof STORED)[number]): Promise<string | null> => {
  try {
    return await credentials.get(secretKey('login', field));
  } catch {
    return null;
  }
};

/**
 * Writes new tokens at once instead of with the rest of the state: another tab, or the next start, must never use a
 * refresh token that has been replaced, since the provider then ends the whole session.
 */
export async function keepTokens(tokens: Tokens): Promise<void> {
  try {
    for (const field of STORED) {
      const value = tokens[field];
      if (value) await credentials.set(secretKey('login', field), value);
      else await credentials.remove(secretKey('login', field));
    }
  } catch {
    // The store writes them again with its next change, and reports what is wrong.
  }
}

/** Another tab may have renewed the tokens: those are gone only when whatever is stored is removed. */
export async function forgetTokens(): Promise<void> {
  try {
    for (const field of STORED) await credentials.remove(secretKey('login', field));
  } catch {
    // The store removes those that it knows.
  }
}

export const tokensOf = (credentials: Credentials, held: Held): Tokens => ({
  idToken: credentials.idToken,
  accessToken: credentials.accessToken,
  // Somebody else's would sign them in again at the next renewal.
  refreshToken:
    credentials.refreshToken ??
    (getSubject(held.accessToken) === getSubject(credentials.accessToken) ? held.refreshToken : null),
  tokenExpiration: getExpiration(credentials.expiresIn),
  customClaims: getCustomClaims(credentials.accessToken),
});

/** Stands on the device while a renewal has been asked for and not been answered. */
const UNANSWERED = 'renewal-unanswered';

/** Whether the last renewal was left without its answer. A storage that fails remembers nothing. */
const isUnanswered = async () => (await storage.get(UNANSWERED).catch(() => null)) !== null;
const setUnanswered = (is: boolean) =>
  (is ? storage.set(UNANSWERED, 'true') : storage.remove(UNANSWERED)).catch(() => undefined);

/**
 * A page that was closed or lost its network during a renewal never got the new refresh token, and the old one is used
 * up. In a browser the provider itself still knows the member, and says so without a page.
 */
async function askWithoutPage(held: Held): Promise<Tokens | undefined> {
  try {
    const tokens = tokensOf(await AuthClient.authorize({ triggerSilentlogin: true }), held);
    return getSubject(tokens.accessToken) === getSubject(held.accessToken) ? tokens : undefined;
  } catch {
    return undefined;
  }
}

async function fetchTokens(held: Held): Promise<Tokens | undefined> {
  const startedIn = currentSession();
  const [latest, accessToken, idToken] = await Promise.all(STORED.map(stored));
  if (accessToken && latest && latest !== held.refreshToken) {
    if (getSubject(accessToken) !== getSubject(held.accessToken)) {
      // Somebody else has signed in in another tab.
      restart();
      return undefined;
    }
    // Another tab has renewed them since this one read its own.
    const tokenExpiration = getExpirationOf(accessToken);
    if (tokenExpiration > clock.now()) {
      const customClaims = getCustomClaims(accessToken);
      return { idToken: idToken ?? null, accessToken, refreshToken: latest, tokenExpiration, customClaims };
    }
  }

  const refreshToken = latest ?? held.refreshToken;
  const wasUnanswered = await isUnanswered();
  await setUnanswered(true);
  const result = await AuthClient.renewAuth({ refreshToken });
  if (PASSING_TROUBLE.includes(String(result.error))) throw result.error;
  await setUnanswered(false);

  let tokens: Tokens | undefined;
  if (result.accessToken) {
    const { accessToken, idToken = '', expiresIn = 0 } = result;
    tokens = tokensOf({ accessToken, idToken, expiresIn, refreshToken: result.refreshToken ?? refreshToken ?? '' }, held);
  } else if (result.error) {
    if (wasUnanswered && device.platform === 'web') tokens = await askWithoutPage(held);
    if (!tokens) throw result.error;
  }
  // Signed out meanwhile, or signed in anew, here or in another tab: kept now, these tokens would undo that.
  if (!tokens || startedIn !== currentSession() || (await stored('refreshToken')) !== latest) return undefined;
  await keepTokens(tokens);
  return tokens;
}

let renewal: { refreshToken: string | null; tokens: Promise<Tokens | undefined> } | undefined;

/** One renewal at a time, in this tab and in all others: a refresh token is good for one. */
function renewTokens(held: Held): Promise<Tokens | undefined> {
  const { refreshToken } = held;
  if (renewal?.refreshToken !== refreshToken) {
    const tokens = tabs.exclusively('renew-tokens', () => fetchTokens(held));
    const current = { refreshToken, tokens };
    const done = () => {
      if (renewal === current) renewal = undefined;
    };
    tokens.then(done, done);
    renewal = current;
  }
  return renewal.tokens;
}
