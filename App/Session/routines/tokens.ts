import { secretKey } from '../../Config/storageKeys';
import { _Analytics, LAUNCH_CATEGORY } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { clock } from '../../Platform/clock';
import { credentials } from '../../Platform/credentials';
import { tabs } from '../../Platform/tabs';
import { AuthClient } from '../../Services/authClient';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { MINUTE_IN_MILLISECOND } from '../authHelpers';
import { currentSession } from '../endingToken';
import { type CustomClaims, LoginTypes, selectLoginState, type Tokens } from '../state/login';
import { getCustomClaims, getExpiration, getExpirationOf } from '../tokenClaims';
import { requestMessagingCredentials } from './memberData';
import { endBrokenSession } from './sessionScope';

const STORED = ['idToken', 'accessToken', 'refreshToken'] as const;
const PASSING_TROUBLE = ['NETWORK_ERROR', 'TIMEOUT_ERROR'];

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
    }
  } catch {
    // The store writes them again with its next change, and reports what is wrong.
  }
}

/** The tokens that another tab has fetched since this one read its own. */
async function newerTokens(refreshToken: string | null): Promise<Tokens | undefined> {
  const [idToken, accessToken, latest] = await Promise.all(STORED.map(stored));
  if (!accessToken || !latest || latest === refreshToken) return undefined;
  const tokenExpiration = getExpirationOf(accessToken);
  if (tokenExpiration <= clock.now()) return undefined;
  const customClaims = getCustomClaims(accessToken);
  return { idToken: idToken ?? null, accessToken, refreshToken: latest, tokenExpiration, customClaims };
}

async function fetchTokens(refreshToken: string | null): Promise<Tokens | undefined> {
  const startedIn = currentSession();
  const known = await newerTokens(refreshToken);
  if (known) return known;
  const wasStored = await stored('refreshToken');
  const result = await AuthClient.renewAuth({ refreshToken });
  // Signed out meanwhile, here or in another tab: kept now, these tokens would sign the member in again.
  if (startedIn !== currentSession() || (wasStored && !(await stored('refreshToken')))) return undefined;
  if (result.accessToken) {
    const tokens: Tokens = {
      idToken: result.idToken ?? null,
      accessToken: result.accessToken,
      refreshToken: result.refreshToken ?? refreshToken,
      tokenExpiration: getExpiration(result.expiresIn ?? 0),
      customClaims: getCustomClaims(result.accessToken),
    };
    await keepTokens(tokens);
    return tokens;
  }
  if (result.error) throw result.error;
}

let renewal: { refreshToken: string | null; tokens: Promise<Tokens | undefined> } | undefined;

/** One renewal at a time, in this tab and in all others: a refresh token is good for one. */
function renewTokens(refreshToken: string | null): Promise<Tokens | undefined> {
  if (renewal?.refreshToken !== refreshToken) {
    const tokens = tabs.exclusively('renew-tokens', () => fetchTokens(refreshToken));
    const current = { refreshToken, tokens };
    const done = () => {
      if (renewal === current) renewal = undefined;
    };
    tokens.then(done, done);
    renewal = current;
  }
  return renewal.tokens;
}

/** Reports and surveys tell members apart by the organisation that their token names. */
export function attachTenant({ tenant_id }: CustomClaims): void {
  _Analytics.attachEntity('tenant', { tenant_id });
  _Sprig.setVisitorAttribute('tenant_id', String(tenant_id));
}

const selectRefreshToken = (state: Parameters<typeof selectLoginState>[0]) => selectLoginState(state).refreshToken;

/** Exchanges the refresh token. Fails with the provider's error code, or with the problem of the connection. */
export function* refreshAuth(refreshToken: string | null): Routine {
  try {
    const tokens = yield* call(renewTokens, refreshToken);
    // Another caller has stored this answer, or the session that it belongs to is over.
    if (!tokens || (yield* select(selectRefreshToken)) !== refreshToken) return;
    yield* put(LoginTypes.refreshAuthSuccess(tokens));
    attachTenant(tokens.customClaims ?? {});
  } catch (error) {
    yield* put(LoginTypes.refreshAuthFailure(error));
    _Analytics.trackLoadingTime({ action: LAUNCH_CATEGORY.EXIT, label: 'Refresh token failed' });
    throw error;
  }
}

/** Renews the session, and ends it when the provider refuses. A lost network leaves it as it is. */
export function* renewAuth(): Routine {
  const refreshToken = yield* select(selectRefreshToken);
  try {
    yield* refreshAuth(refreshToken);
  } catch (error) {
    if (PASSING_TROUBLE.includes(String(error))) yield* delay(150);
    else if ((yield* select(selectRefreshToken)) === refreshToken) {
      yield* endBrokenSession('Failed to refresh token', { isSystemError: false });
    }
    throw error;
  }
}

/** Renews the tokens shortly before they expire. */
export function* checkRenewAuth(): Routine {
  const { accessToken, tokenExpiration } = yield* select(selectLoginState);
  if (!accessToken || clock.now() + 2 * MINUTE_IN_MILLISECOND <= (tokenExpiration ?? 0)) return;
  yield* renewAuth();
  yield* requestMessagingCredentials();
}
