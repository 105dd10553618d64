import { clock } from '../Platform/clock';
import { errors } from '../Platform/errors';
import type { CustomClaims } from './state/login';

/** Stands before the name of every claim of ours, in tokens and in the user info. */
export const CLAIM_NAMESPACE = 'https://tessarin/claims/';

function payloadOf(token: string): Record<string, unknown> {
  const base64 = (token.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/');
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes));
}

/** What the identity provider says of the member in the access token. Its signature is for the services to check. */
export function getCustomClaims(accessToken: string | null | undefined): CustomClaims {
  if (!accessToken) return {};
  try {
    const own = Object.entries(payloadOf(accessToken)).filter(([name]) => name.startsWith(CLAIM_NAMESPACE));
    return Object.fromEntries(own.map(([name, value]) => [name.slice(CLAIM_NAMESPACE.length), value]));
  } catch (error) {
    errors.captureException(error);
    return {};
  }
}

/** Who the token belongs to; nothing when there is none. */
export function getSubject(accessToken: string | null | undefined): unknown {
  try {
    return accessToken ? payloadOf(accessToken).sub : undefined;
  } catch {
    return undefined;
  }
}

/** When a token expires that was given then, in epoch milliseconds. */
export const getExpiration = (lifetimeInSeconds: number, given = clock.now()): number =>
  given + lifetimeInSeconds * 1000;
