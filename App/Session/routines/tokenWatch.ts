import { selectIsActive } from '../../Core/state/appSession';
import { clock } from '../../Platform/clock';
import { delay, type Routine, select } from '../../Store/effects';
import { AUTH_POLL_MILLISECONDS } from '../authHelpers';
import { selectLoginState } from '../state/login';
import { requestMessagingCredentials } from './memberData';
import { RENEW_BEFORE_MILLISECONDS, renewWhenDue } from './tokens';

/** Renews the tokens shortly before they expire. */
export function* checkRenewAuth(): Routine {
  if (yield* renewWhenDue()) yield* requestMessagingCredentials();
}

/** Nobody may seem to be active who has left the app: their employer can limit how long a session outlives that. */
export function* checkWhileActive(): Routine {
  if (yield* select(selectIsActive)) yield* checkRenewAuth();
}

/** Keeps the session alive. A token that would expire before the next look of the poll is renewed in time as well. */
export function* watchTokens(): Routine {
  yield* checkWhileActive();
  const { tokenExpiration } = yield* select(selectLoginState);
  const rest = (tokenExpiration ?? 0) - RENEW_BEFORE_MILLISECONDS - clock.now();
  if (rest < 0 || rest >= AUTH_POLL_MILLISECONDS) return;
  yield* delay(rest + 1);
  yield* checkWhileActive();
}
