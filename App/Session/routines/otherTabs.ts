import { eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { restart } from '../../Platform/restart';
import { tabs } from '../../Platform/tabs';
import { SIGNED_OUT } from '../../Platform/tabs.types';
import { put, type Routine, select } from '../../Store/effects';
import { LoginTypes, selectAccessToken } from '../state/login';
import { getSubject } from '../tokenClaims';

export const signedIn = (accessToken: string) => `signed in: ${getSubject(accessToken)}`;

/** Whether this tab shows something that is no longer true. */
function isOutdated(message: string, accessToken: string | null): boolean {
  if (accessToken) return message !== signedIn(accessToken);
  const screen = getCurrentRouteName() ?? 'loading';
  // A tab that is still loading may have read the old state.
  return screen === 'loading' || (screen === 'welcome' && message !== SIGNED_OUT);
}

/**
 * All tabs of a browser share one session. When it begins or ends in another tab, this tab restarts, so that no running
 * routine or data from the old session is left.
 */
export function* watchOtherTabs(): Routine {
  const messages = eventChannel<string>((emit) => tabs.listen(emit));
  while (true) {
    const message = (yield saga.take(messages)) as string;
    if (!isOutdated(message, yield* select(selectAccessToken))) continue;
    // Answers may still arrive until the page has closed.
    yield* put(LoginTypes.sessionEnded());
    restart();
  }
}
