import { call, type Routine, race, take } from '../../Store/effects';
import { retryUntilAnswered } from './retryUntilAnswered';
import { alongside } from './sessionScope';

/**
 * Sends a change to a service, and throws only if the service has really not made it. A change can succeed even if the
 * request fails or gets no answer, so `findMade` then looks for it at the service.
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
 * Reads data, and again if one of these `changes` is made in the meantime: the first answer may be older than the
 * change, and would undo it on the screen.
 */
export function* readUnchanged<Answer>(
  read: () => Promise<Answer>,
  changes: readonly { type: string }[],
): Routine<Answer> {
  const types = changes.map(({ type }) => type);
  while (true) {
    const { answer, change } = yield* race({ answer: call(read), change: take(types) });
    if (!change) return answer as Answer;
  }
}

/**
 * After a change with an unknown outcome, reads the data again until the service answers, so that the screen shows the
 * real state. The next of these `changes` stops this, because it reads the data itself.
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
