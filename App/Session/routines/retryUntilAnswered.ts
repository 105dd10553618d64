import { selectIsActive } from '../../Core/state/appSession';
import { type Routine, select } from '../../Store/effects';
import { nextChance } from './sessionScope';
import { renewWhenDue } from './tokens';

/**
 * Repeats a failed request until the service answers. `ask` returns whether it has; an error means that it hasn't. The
 * pauses grow, and end early when the network or the member returns.
 */
export function* retryUntilAnswered(ask: () => Routine<boolean>): Routine {
  for (let failures = 1; ; failures += 1) {
    yield* nextChance(failures);
    // In the background this only waits, because renewing the tokens would count as activity.
    if (!(yield* select(selectIsActive))) continue;
    try {
      // The token may have expired during the pause.
      yield* renewWhenDue();
      if (yield* ask()) return;
    } catch {
      // Try again after a longer pause.
    }
  }
}
