import { selectIsActive } from '../../Core/state/appSession';
import { type Routine, select } from '../../Store/effects';
import { nextChance } from './sessionScope';
import { renewWhenDue } from './tokens';

/**
 * Retries a request that has failed until the service answers it. `ask` returns whether it did; an error means that it did
 * not. The pauses between two tries grow, and end early when the network or the member comes back.
 */
export function* retryUntilAnswered(ask: () => Routine<boolean>): Routine {
  for (let failures = 1; ; failures += 1) {
    yield* nextChance(failures);
    // In the background it only waits: renewing the tokens there would make an absent member seem active.
    if (!(yield* select(selectIsActive))) continue;
    try {
      // The pause can outlast the access token.
      yield* renewWhenDue();
      if (yield* ask()) return;
    } catch {
      // The next try follows after a longer pause.
    }
  }
}
