import type { LoginState } from '../Session/state/login';

/** The part of the login slice that the clients need. */
export type Login = Pick<LoginState, 'accessToken'>;

/**
 * Headers for requests in the member's name. Without a token there is no Authorization header, instead of "Bearer
 * null".
 */
export const memberHeaders = (accessToken: string | null | undefined): Record<string, string> => ({
  'Content-Type': 'application/json',
  ...(accessToken && { Authorization: `Bearer ${accessToken}` }),
});
