import { selectIsActive } from '../../Core/state/appSession';
import { clock } from '../../Platform/clock';
import { delay, type Routine, select } from '../../Store/effects';
import { AUTH_POLL_MILLISECONDS } from '../authHelpers';
import { selectLoginState } from '../state/login';
import { requestMessagingCredentials } from './memberData';
import { RENEW_BEFORE_MILLISECONDS, renewWhenDue } from './tokens';

/** Renews the tokens if they are about to expire. */
export function* checkRenewAuth(): Routine {
  if (yield* renewWhenDue()) yield* requestMessagingCredentials();
}

/**
 * Renews tokens only while the member uses the app. Employers can limit how long a session lasts after the member has
 * left, and a renewal would count as activity.
 */
export function* checkWhileActive(): Routine {
  if (yield* select(selectIsActive)) yield* checkRenewAuth();
}

/** Keeps the session alive. If a token expires before the next regular check, this renews it shortly before. */
export function* watchTokens(): Routine {
  yield* checkWhileActive();
  const { tokenExpiration } = yield* select(selectLoginState);
  const rest = (tokenExpiration ?? 0) - RENEW_BEFORE_MILLISECONDS - clock.now();
  if (rest < 0 || rest >= AUTH_POLL_MILLISECONDS) return;
  yield* delay(rest + 1);
  yield* checkWhileActive();
}
