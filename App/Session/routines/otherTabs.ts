import { eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { OWNER, sliceKey } from '../../Config/storageKeys';
import { AppSessionTypes } from '../../Core/state/appSession';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { restart } from '../../Platform/restart';
import { storage } from '../../Platform/storage';
import { tabs } from '../../Platform/tabs';
import { SHOWN_AGAIN } from '../../Platform/tabs.types';
import { call, put, type Routine, select } from '../../Store/effects';
import { LoginTypes, selectAccessToken } from '../state/login';
import { getSubject } from '../tokenClaims';

export const SIGNED_OUT = 'signed out';
const signedInAs = (member: unknown) => `signed in: ${member}`;
export const signedIn = (accessToken: string) => signedInAs(getSubject(accessToken));

/** The last message that a page has missed. Only signed-in members have a stored record. */
async function missedMessage(): Promise<string> {
  try {
    const record = await storage.get(sliceKey('patient'));
    return record ? signedInAs(JSON.parse(record)[OWNER]) : SIGNED_OUT;
  } catch {
    // The next person at this computer must not see the page, even if the member then has to sign in again.
    return SIGNED_OUT;
  }
}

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
    const heard = (yield saga.take(messages)) as string;
    const message = heard === SHOWN_AGAIN ? yield* call(missedMessage) : heard;
    if (!isOutdated(message, yield* select(selectAccessToken))) continue;
    yield* put(AppSessionTypes.setIsOver());
    // Answers may still arrive until the page has closed.
    yield* put(LoginTypes.sessionEnded());
    restart({ hidden: true });
  }
}
