import { isUnclear } from '@tessarin/http';
import { call, delay, type Routine } from '../../Store/effects';

const PAUSES = [1000, 5000];
/** On a connection that hangs, each attempt takes long, and all this time the member waits for a message. */
const LATEST_START_MILLISECONDS = 10_000;

/**
 * Sends a request again while nobody can tell whether the service has carried it out. Only for requests that may arrive
 * twice without harm, because that is what happens when only the answer was lost. It makes at least `fewest` attempts,
 * however long they take.
 */
export function* repeatWhileUnclear<Answer>(send: () => Promise<Answer>, fewest = 1): Routine<Answer> {
  const start = performance.now();
  for (let attempts = 1; ; attempts += 1) {
    try {
      return yield* call(send);
    } catch (error) {
      const pause = PAUSES[attempts - 1];
      if (!isUnclear(error) || pause === undefined) throw error;
      const isTooLate = performance.now() - start + pause > LATEST_START_MILLISECONDS;
      if (isTooLate && attempts >= fewest) throw error;
      yield* delay(pause);
    }
  }
}
