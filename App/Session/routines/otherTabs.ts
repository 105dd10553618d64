import { eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { restart } from '../../Platform/restart';
import { tabs } from '../../Platform/tabs';
import { put, type Routine, select } from '../../Store/effects';
import { LoginTypes, selectAccessToken } from '../state/login';
import { getSubject } from '../tokenClaims';

export const SIGNED_OUT = 'signed out';
export const signedIn = (accessToken: string) => `signed in: ${getSubject(accessToken)}`;

/** Whether this tab shows what no longer holds. */
function isOutdated(message: string, accessToken: string | null): boolean {
  if (accessToken) return message !== signedIn(accessToken);
  const screen = getCurrentRouteName() ?? 'loading';
  // One that is still starting may have read the state of before.
  return screen === 'loading' || (screen === 'welcome' && message !== SIGNED_OUT);
}

/**
 * The tabs of one browser are one session. When it ends or begins in another tab, this one starts anew: nothing that is
 * under way, and nothing in its memory, can outlast that.
 */
export function* watchOtherTabs(): Routine {
  const messages = eventChannel<string>((emit) => tabs.listen(emit));
  while (true) {
    const message = (yield saga.take(messages)) as string;
    if (!isOutdated(message, yield* select(selectAccessToken))) continue;
    // Until the page is gone, answers may still arrive.
    yield* put(LoginTypes.sessionEnded());
    restart();
  }
}
