import { call, type Routine, race, take } from '../../Store/effects';
import { retryUntilAnswered } from './retryUntilAnswered';
import { alongside } from './sessionScope';

/**
 * Sends a change to a service, and fails only if the service really has not made it. A request that fails or gets no answer
 * may have worked all the same, so `findMade` then looks for the change at the service.
 */
export function* makeConfirmed<Made>(
  change: () => Promise<Made>,
  findMade: () => Promise<Made | false>,
): Routine<Made> {
  try {
    return (yield* call(change)) as Made;
  } catch (error) {
    const made = yield* call(findMade);
    if (!made) throw error;
    return made as Made;
  }
}

/**
 * After a change whose outcome is unknown, reads again until the service answers, so that the screen shows what is true. The
 * next of these `changes` ends that, since it does its own reading.
 */
export function* readWhenPossible(read: () => Routine, changes: { type: string }[]): Routine {
  function* hasRead(): Routine<boolean> {
    yield* read();
    return true;
  }
  yield* alongside(function* () {
    yield* race({ read: retryUntilAnswered(hasRead), next: take(changes.map(({ type }) => type)) });
  });
}
