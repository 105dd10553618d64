import { isUnanswered } from '@tessarin/http';
import { secretKey } from '../../Config/storageKeys';
import { _Analytics } from '../../Core/analytics';
import { selectIsActive } from '../../Core/state/appSession';
import { _Sprig } from '../../Core/surveys';
import { clock } from '../../Platform/clock';
import { credentials } from '../../Platform/credentials';
import { device } from '../../Platform/device';
import { restart } from '../../Platform/restart';
import type { Credentials } from '../../Platform/signInBrowser.types';
import { storage } from '../../Platform/storage';
import { tabs } from '../../Platform/tabs';
import { AuthClient } from '../../Services/authClient';
import { call, delay, put, type Routine, select, take } from '../../Store/effects';
import { MINUTE_IN_MILLISECOND } from '../authHelpers';
import { currentSession } from '../endingToken';
import { markStop } from '../startMarks';
import { type CustomClaims, type LoginState, LoginTypes, selectLoginState, type Tokens } from '../state/login';
import { getCustomClaims, getExpiration, getSubject } from '../tokenClaims';
import { endBrokenSession, SESSION_ENDS } from './sessionScope';

/** The refresh token comes first, because with it the next start can get the others. */
const STORED = ['refreshToken', 'accessToken', 'idToken'] as const;
export const RENEW_BEFORE_MILLISECONDS = 2 * MINUTE_IN_MILLISECOND;

type Held = { accessToken: string | null; refreshToken: string | null };

const isSameMember = (one: Pick<Held, 'accessToken'>, other: Pick<Held, 'accessToken'>) =>
  getSubject(one.accessToken) === getSubject(other.accessToken);

/** Stored while a renewal is running, until its answer is stored. */
const UNANSWERED = 'renewal-unanswered';

/**
 * True if the tokens couldn't be stored, for example on a full device. The stored ones are then older than this tab's.
 */
let isStorageBehind = false;

async function stored(field: (typeof STORED)[number]): Promise<string | null> {
  try {
    return isStorageBehind ? null : await credentials.get(secretKey('login', field));
  } catch {
    return null;
  }
}

/** Runs one write at a time, in all tabs, because a sign-out and a late answer must not write at the same time. */
const inTurn = <Result>(write: () => Promise<Result>) => tabs.exclusively('stored-tokens', write);

async function write(tokens: Partial<Tokens>): Promise<void> {
  try {
    for (const field of STORED) {
      const value = tokens[field];
      if (value) await credentials.set(secretKey('login', field), value);
      else await credentials.remove(secretKey('login', field));
    }
    await storage.remove(UNANSWERED);
    isStorageBehind = false;
  } catch {
    // The store writes the tokens again with its next change, and reports the error.
    isStorageBehind = true;
  }
}

/**
 * Stores new tokens at once instead of with the rest of the state. If another tab or the next start used a refresh
 * token that has been replaced, the provider would end the whole session.
 */
export const keepTokens = (tokens: Tokens): Promise<void> => inTurn(() => write(tokens));

/** Removes the stored tokens, including those that another tab has renewed. */
export const forgetTokens = (): Promise<void> => inTurn(() => write({}));

/** Makes the new tokens for the store, based on the current ones. */
export function tokensOf({ idToken, expiresIn, ...given }: Credentials, held: Held): Tokens {
  const fresh = { accessToken: given.accessToken, refreshToken: given.refreshToken ?? null };
  return {
    ...fresh,
    idToken,
    // Without a new refresh token, the old one stays valid, unless it belongs to another member.
    refreshToken: fresh.refreshToken ?? (isSameMember(fresh, held) ? held.refreshToken : null),
    tokenExpiration: getExpiration(expiresIn),
    customClaims: getCustomClaims(fresh.accessToken),
  };
}

/**
 * If a page closes or loses its network before the answer arrives, its refresh token is used up. In browsers, the
 * provider still knows the member and can give new tokens without showing a page. On phones it would have to show one.
 */
async function recover(held: Held): Promise<Tokens | undefined> {
  try {
    const tokens = tokensOf(await AuthClient.authorize({ triggerSilentlogin: true }), held);
    return isSameMember(tokens, held) ? tokens : undefined;
  } catch (error) {
    const { message } = error as Error;
    if (isUnanswered(message)) throw message;
    return undefined;
  }
}

/** Gets new tokens for the refresh token, which works only once. */
async function exchange(held: Held): Promise<Tokens | undefined> {
  const wasUnanswered = (await storage.get(UNANSWERED).catch(() => null)) !== null;
  await storage.set(UNANSWERED, 'true').catch(() => undefined);
  const asked = clock.now();
  const { accessToken, idToken = '', refreshToken, expiresIn = 0, error } = await AuthClient.renewAuth(held);
  if (isUnanswered(error)) throw error;

  if (accessToken) {
    const latest = refreshToken ?? held.refreshToken ?? undefined;
    const tokens = tokensOf({ accessToken, idToken, refreshToken: latest, expiresIn }, held);
    // Counts from the request, because the device may have slept before it received the answer.
    return { ...tokens, tokenExpiration: getExpiration(expiresIn, asked) };
  }
  const tokens = error && wasUnanswered && device.platform === 'web' ? await recover(held) : undefined;
  if (!tokens && error) throw error;
  return tokens;
}

async function fetchTokens(held: Held, session: number): Promise<Tokens | undefined> {
  // Another tab may already have used this tab's refresh token.
  const [latest, accessToken] = await Promise.all([stored('refreshToken'), stored('accessToken')]);
  if (session !== currentSession()) return undefined;
  if (accessToken && !isSameMember({ accessToken }, held)) {
    // Another member has signed in in that tab.
    restart();
    return undefined;
  }
  const tokens = await exchange({ ...held, refreshToken: latest ?? held.refreshToken });
  if (!tokens) return undefined;
  return inTurn(async () => {
    // If a sign-out or a new sign-in has happened in the meantime, in any tab, storing these tokens would undo it.
    if (session !== currentSession()) return tokens;
    if ((await stored('refreshToken')) !== latest) return undefined;
    await write(tokens);
    return tokens;
  });
}

let renewal: { session: number; tokens: Promise<Tokens | undefined> } | undefined;

/** Only one renewal runs at a time, in all tabs. Calls during a renewal get its result. */
function renewTokens(held: Held): Promise<Tokens | undefined> {
  const session = currentSession();
  if (renewal?.session !== session) {
    const current = { session, tokens: tabs.exclusively('renew-tokens', () => fetchTokens(held, session)) };
    const done = () => {
      if (renewal === current) renewal = undefined;
    };
    current.tokens.then(done, done);
    renewal = current;
  }
  return renewal.tokens;
}

/** The result of a running renewal, for a sign-out that happens at the same time. */
export const renewalUnderWay = () => renewal?.tokens.catch(() => undefined);

/** Tells analytics and surveys the organisation that the member's token names. */
export function attachTenant({ tenant_id }: CustomClaims): void {
  _Analytics.attachEntity('tenant', { tenant_id });
  _Sprig.setVisitorAttribute('tenant_id', String(tenant_id));
}

/** Renews the tokens. Throws the provider's error code, or the type of network problem. */
export function* refreshAuth(): Routine {
  const session = currentSession();
  try {
    const tokens = yield* call(renewTokens, yield* select(selectLoginState));
    if (!tokens || session !== currentSession()) return;
    yield* put(LoginTypes.refreshAuthSuccess(tokens));
    attachTenant(tokens.customClaims ?? {});
  } catch (error) {
    yield* put(LoginTypes.refreshAuthFailure(error));
    markStop('Refresh token failed');
    throw error;
  }
}

/** Renews the tokens, and ends the session if the provider refuses. A lost network connection doesn't end it. */
export function* renewAuth(): Routine {
  const session = currentSession();
  try {
    yield* refreshAuth();
  } catch (error) {
    if (isUnanswered(error)) yield* delay(150);
    else if (session === currentSession()) {
      yield* endBrokenSession('Failed to refresh token', { isSystemError: false });
    }
    throw error;
  }
}

/** Renews the tokens if they have expired or are about to. Returns whether it did. */
export function* renewWhenDue(): Routine<boolean> {
  const { accessToken, tokenExpiration } = yield* select(selectLoginState);
  if (!accessToken || clock.now() + RENEW_BEFORE_MILLISECONDS <= (tokenExpiration ?? 0)) return false;
  yield* renewAuth();
  return true;
}

/** The last token that replaced a refused one. */
let replacement: string | null = null;

/**
 * Returns the token with which a refused request can be repeated. Returns none after a sign-out, because a request for
 * one member must not be sent for the next.
 */
export function* replaceToken(refused: string): Routine<string | undefined> {
  const isTheirs = (held: LoginState) => held.accessToken && isSameMember(held, { accessToken: refused });
  const held = yield* select(selectLoginState);
  if (!isTheirs(held)) return undefined;
  const isExpired = clock.now() >= (held.tokenExpiration ?? 0);
  if (held.accessToken !== refused && !isExpired) return held.accessToken ?? undefined;
  // If a service refuses even a new token, there is another reason. Renewing again would repeat this with each request.
  if (refused === replacement && !isExpired) return undefined;

  if (yield* select(selectIsActive)) yield* renewAuth();
  // While the member is away, a renewal would count as activity. Their return brings a new token.
  else yield* take([LoginTypes.refreshAuthSuccess.type, LoginTypes.refreshAuthFailure.type, ...SESSION_ENDS]);
  const renewed = yield* select(selectLoginState);
  if (renewed.accessToken === refused || !isTheirs(renewed)) return undefined;
  replacement = renewed.accessToken;
  return replacement ?? undefined;
}
