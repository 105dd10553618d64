import { clock } from '../Platform/clock';
import { errors } from '../Platform/errors';
import type { CustomClaims } from './state/login';

/** Stands before the name of every claim of ours, in tokens and in the user info. */
export const CLAIM_NAMESPACE = 'https://tessarin/claims/';

function payloadOf(token: string | null | undefined): Record<string, unknown> {
  if (!token) return {};
  try {
    const base64 = (token.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/');
    const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
    return JSON.parse(new TextDecoder().decode(bytes));
  } catch (error) {
    errors.captureException(error);
    return {};
  }
}

/** What the identity provider says of the member in the access token. Its signature is for the services to check. */
export function getCustomClaims(accessToken: string | null | undefined): CustomClaims {
  const own = Object.entries(payloadOf(accessToken)).filter(([name]) => name.startsWith(CLAIM_NAMESPACE));
  return Object.fromEntries(own.map(([name, value]) => [name.slice(CLAIM_NAMESPACE.length), value]));
}

/** Who the token belongs to. */
export const getSubject = (accessToken: string | null | undefined): unknown => payloadOf(accessToken).sub;

/** When a token that was given just now expires, in epoch milliseconds. */
export const getExpiration = (lifetimeInSeconds: number): number => clock.now() + lifetimeInSeconds * 1000;

/** When this token expires, by its own word. */
export const getExpirationOf = (accessToken: string): number => Number(payloadOf(accessToken).exp ?? 0) * 1000;
