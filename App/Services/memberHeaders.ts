import type { LoginState } from '../Session/state/login';

/** What the clients need of the login slice. */
export type Login = Pick<LoginState, 'accessToken'>;

/** Headers of a request in the member's name. Without a token there is no header, in place of a "Bearer null". */
export const memberHeaders = (accessToken: string | null | undefined): Record<string, string> => ({
  'Content-Type': 'application/json',
  ...(accessToken && { Authorization: `Bearer ${accessToken}` }),
});
