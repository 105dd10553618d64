import type { Middleware } from '@reduxjs/toolkit';
import type { RootState } from '../Store/rootReducer';
import { SESSION_ENDS } from './routines/sessionScope';
import { selectAccessToken } from './state/login';

let sessions = 0;
let endingToken: string | null = null;

/** Tells one session from the next: an answer that was asked for in an earlier one belongs to nobody. */
export const currentSession = (): number => sessions;

/** The token of the session that has just ended, for the last request that needs it. */
export function takeEndingToken(): string | null {
  const token = endingToken;
  endingToken = null;
  return token;
}

/**
 * Keeps the token of a session that is ending. The slice forgets it before any routine sees the sign-out, yet the push
 * service takes this device off the member's messages only with a valid one.
 */
export const keepEndingToken: Middleware<object, RootState> = (store) => (next) => (action) => {
  if (SESSION_ENDS.includes((action as { type: string }).type)) {
    endingToken = selectAccessToken(store.getState()) ?? endingToken;
    sessions += 1;
  }
  return next(action);
};
