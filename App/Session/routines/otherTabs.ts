import { eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { restart } from '../../Platform/restart';
import { tabs } from '../../Platform/tabs';
import { put, type Routine } from '../../Store/effects';
import { LoginTypes } from '../state/login';

export const SIGNED_OUT = 'signed-out';
export const SIGNED_IN = 'signed-in';

/** The reason of a sign-out that another tab has begun. Only that tab tells the services. */
export const SIGNED_OUT_ELSEWHERE = 'Signed out in another tab';

/** The tabs of one browser are one session: it ends in all of them, and begins in all that wait for a member. */
export function* watchOtherTabs(): Routine {
  const messages = eventChannel<string>((emit) => tabs.listen(emit));
  while (true) {
    const message = (yield saga.take(messages)) as string;
    if (message === SIGNED_OUT) yield* put(LoginTypes.logout(SIGNED_OUT_ELSEWHERE));
    if (message === SIGNED_IN && getCurrentRouteName() === 'welcome') restart();
  }
}
