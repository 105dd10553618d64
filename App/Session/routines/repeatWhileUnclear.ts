import { isUnclear } from '@tessarin/http';
import { call, delay, type Routine } from '../../Store/effects';

const PAUSES = [1000, 5000];

/**
 * Sends a request again while nobody can tell whether the service has carried it out. Only for requests that may arrive
 * twice without harm, because that is what happens when only the answer was lost.
 */
export function* repeatWhileUnclear<Answer>(send: () => Promise<Answer>): Routine<Answer> {
  for (const pause of PAUSES) {
    try {
      return yield* call(send);
    } catch (error) {
      if (!isUnclear(error)) throw error;
    }
    yield* delay(pause);
  }
  return yield* call(send);
}
