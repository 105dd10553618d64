import type { Middleware } from '@reduxjs/toolkit';
import type { RootState } from '../Store/rootReducer';
import { SESSION_ENDS } from './routines/sessionScope';
import { type LoginState, selectLoginState } from './state/login';

let sessions = 0;
let ending: LoginState | null = null;

/** Tells one session from the next: an answer that was asked for in an earlier one belongs to nobody. */
export const currentSession = (): number => sessions;

/** The tokens of the session that has just ended, for the last request that needs them. */
export function takeEndingTokens(): LoginState | null {
  const tokens = ending;
  ending = null;
  return tokens;
}

/**
 * Keeps the tokens of a session that is ending. The slice forgets them before any routine sees the sign-out, yet the push
 * service takes this device off the member's messages only with a valid one.
 */
export const keepEndingTokens: Middleware<object, RootState> = (store) => (next) => (action) => {
  if (SESSION_ENDS.includes((action as { type: string }).type)) {
    const login = selectLoginState(store.getState());
    if (login.accessToken) ending = login;
    sessions += 1;
  }
  return next(action);
};
