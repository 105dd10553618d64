import type { Middleware } from '@reduxjs/toolkit';
import type { RootState } from '../Store/rootReducer';
import { SESSION_ENDS } from './routines/sessionScope';
import { type LoginState, selectLoginState } from './state/login';

let sessions = 0;
let ending: LoginState | null = null;

/** The number of the current session. If it has changed since a request was sent, drop the answer. */
export const currentSession = (): number => sessions;

/** The tokens of the session that has just ended, for the request that unregisters the device. */
export function takeEndingTokens(): LoginState | null {
  const tokens = ending;
  ending = null;
  return tokens;
}

/**
 * Keeps the tokens of a session that is ending. The store deletes them before any routine can react to the sign-out,
 * but the push service needs a valid one to stop sending the member's messages to this device.
 */
export const keepEndingTokens: Middleware<object, RootState> = (store) => (next) => (action) => {
  if (SESSION_ENDS.includes((action as { type: string }).type)) {
    const login = selectLoginState(store.getState());
    if (login.accessToken) ending = login;
    sessions += 1;
  }
  return next(action);
};
