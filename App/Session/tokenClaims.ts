import { clock } from '../Platform/clock';
import { errors } from '../Platform/errors';
import type { CustomClaims } from './state/login';

/** The prefix of all our claims, in tokens and in the user info. */
export const CLAIM_NAMESPACE = 'https://tessarin/claims/';

function payloadOf(token: string): Record<string, unknown> {
  const base64 = (token.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/');
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes));
}

/** Reads our claims from the access token. The app doesn't check the signature; the services do. */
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

/** The id of the member that the token belongs to, or undefined if there is none. */
export function getSubject(accessToken: string | null | undefined): unknown {
  try {
    return accessToken ? payloadOf(accessToken).sub : undefined;
  } catch {
    return undefined;
  }
}

/** When a token expires that was issued at `given`, in milliseconds since the epoch. */
export const getExpiration = (lifetimeInSeconds: number, given = clock.now()): number =>
  given + lifetimeInSeconds * 1000;
