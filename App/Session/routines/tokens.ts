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

/** The refresh token first: a start that finds a new one can do without the others. */
const STORED = ['refreshToken', 'accessToken', 'idToken'] as const;
export const RENEW_BEFORE_MILLISECONDS = 2 * MINUTE_IN_MILLISECOND;

type Held = { accessToken: string | null; refreshToken: string | null };

const isSameMember = (one: Pick<Held, 'accessToken'>, other: Pick<Held, 'accessToken'>) =>
  getSubject(one.accessToken) === getSubject(other.accessToken);

/** Stands on the device from the moment when a renewal is asked for until its answer is stored. */
const UNANSWERED = 'renewal-unanswered';

/** A full device keeps what it had before, which is then older than what this tab holds. */
let isStorageBehind = false;

async function stored(field: (typeof STORED)[number]): Promise<string | null> {
  try {
    return isStorageBehind ? null : await credentials.get(secretKey('login', field));
  } catch {
    return null;
  }
}

/** A sign-out and a late answer must not write at the same time, in this tab or in two. */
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
    // The store writes them again with its next change, and reports what is wrong.
    isStorageBehind = true;
  }
}

/**
 * Writes new tokens at once instead of with the rest of the state: another tab, or the next start, must never use a
 * refresh token that has been replaced, since the provider then ends the whole session.
 */
export const keepTokens = (tokens: Tokens): Promise<void> => inTurn(() => write(tokens));

/** Removes the tokens that are stored, also those that another tab has fetched and this one has never seen. */
export const forgetTokens = (): Promise<void> => inTurn(() => write({}));

/** New tokens in place of those held so far. */
export function tokensOf({ idToken, expiresIn, ...given }: Credentials, held: Held): Tokens {
  const fresh = { accessToken: given.accessToken, refreshToken: given.refreshToken ?? null };
  return {
    ...fresh,
    idToken,
    // Where none came the old one stays in use. Somebody else's would sign them in at the next renewal.
    refreshToken: fresh.refreshToken ?? (isSameMember(fresh, held) ? held.refreshToken : null),
    tokenExpiration: getExpiration(expiresIn),
    customClaims: getCustomClaims(fresh.accessToken),
  };
}

/**
 * A page that is closed or loses its network before the answer comes has used up its refresh token for nothing. In a
 * browser the provider still knows the member, and says so without a page; a phone would have to show one.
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

/** Exchanges the refresh token, which is good for one exchange. */
async function exchange(held: Held): Promise<Tokens | undefined> {
  const wasUnanswered = (await storage.get(UNANSWERED).catch(() => null)) !== null;
  await storage.set(UNANSWERED, 'true').catch(() => undefined);
  const asked = clock.now();
  const { accessToken, idToken = '', refreshToken, expiresIn = 0, error } = await AuthClient.renewAuth(held);
  if (isUnanswered(error)) throw error;

  if (accessToken) {
    const latest = refreshToken ?? held.refreshToken ?? undefined;
    const tokens = tokensOf({ accessToken, idToken, refreshToken: latest, expiresIn }, held);
    // A device can fall asleep before it hears the answer, which is no younger for that.
    return { ...tokens, tokenExpiration: getExpiration(expiresIn, asked) };
  }
  const tokens = error && wasUnanswered && device.platform === 'web' ? await recover(held) : undefined;
  if (!tokens && error) throw error;
  return tokens;
}

async function fetchTokens(held: Held, session: number): Promise<Tokens | undefined> {
  // Another tab may have exchanged the token that this one holds.
  const [latest, accessToken] = await Promise.all([stored('refreshToken'), stored('accessToken')]);
  if (session !== currentSession()) return undefined;
  if (accessToken && !isSameMember({ accessToken }, held)) {
    // Somebody else has signed in there.
    restart();
    return undefined;
  }
  const tokens = await exchange({ ...held, refreshToken: latest ?? held.refreshToken });
  if (!tokens) return undefined;
  return inTurn(async () => {
    // Signed out or signed in anew meanwhile, here or in another tab: kept now, these tokens would undo that.
    if (session !== currentSession()) return tokens;
    if ((await stored('refreshToken')) !== latest) return undefined;
    await write(tokens);
    return tokens;
  });
}

let renewal: { session: number; tokens: Promise<Tokens | undefined> } | undefined;

/** One renewal at a time, in this tab and in all others. Who asks during one gets its answer. */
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

/** The answer that a renewal still waits for, for a sign-out that comes before it. */
export const renewalUnderWay = () => renewal?.tokens.catch(() => undefined);

/** Reports and surveys tell members apart by the organisation that their token names. */
export function attachTenant({ tenant_id }: CustomClaims): void {
  _Analytics.attachEntity('tenant', { tenant_id });
  _Sprig.setVisitorAttribute('tenant_id', String(tenant_id));
}

/** Exchanges the refresh token. Fails with the provider's error code, or with the problem of the connection. */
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

/** Renews the session, and ends it when the provider refuses. A lost network leaves it as it is. */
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

/** Renews the tokens when they are about to expire, or have. Answers whether it did. */
export function* renewWhenDue(): Routine<boolean> {
  const { accessToken, tokenExpiration } = yield* select(selectLoginState);
  if (!accessToken || clock.now() + RENEW_BEFORE_MILLISECONDS <= (tokenExpiration ?? 0)) return false;
  yield* renewAuth();
  return true;
}

/** The last token that came in place of a refused one. */
let replacement: string | null = null;

/**
 * Finds the token with which a refused request may be sent once more. There is none after a sign-out: what was asked for in
 * one member's name must not be sent in the name of the next.
 */
export function* replaceToken(refused: string): Routine<string | undefined> {
  const isTheirs = (held: LoginState) => held.accessToken && isSameMember(held, { accessToken: refused });
  const held = yield* select(selectLoginState);
  if (!isTheirs(held)) return undefined;
  const isExpired = clock.now() >= (held.tokenExpiration ?? 0);
  if (held.accessToken !== refused && !isExpired) return held.accessToken ?? undefined;
  // A service that refuses even a new token has another reason, and would have the session renewed with each request.
  if (refused === replacement && !isExpired) return undefined;

  if (yield* select(selectIsActive)) yield* renewAuth();
  // A new token would make a member seem active who has left the app. Their return brings one.
  else yield* take([LoginTypes.refreshAuthSuccess.type, LoginTypes.refreshAuthFailure.type, ...SESSION_ENDS]);
  const renewed = yield* select(selectLoginState);
  if (renewed.accessToken === refused || !isTheirs(renewed)) return undefined;
  replacement = renewed.accessToken;
  return replacement ?? undefined;
}
