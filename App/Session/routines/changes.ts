import { call, type Routine, race, take } from '../../Store/effects';
import { alongside, nextChance } from './sessionScope';

/**
 * Sends a change to a service. One that has failed, or was never answered, may have been made all the same: before anybody
 * is told, what the service holds decides.
 */
export function* make<Made>(change: () => Promise<Made>, findMade: () => Promise<Made | false>): Routine<Made> {
  try {
    return (yield* call(change)) as Made;
  } catch (error) {
    const made = yield* call(findMade);
    if (!made) throw error;
    return made as Made;
  }
}

function* keepReading(read: () => Routine): Routine {
  for (let failures = 1; ; failures += 1) {
    yield* nextChance(failures);
    try {
      return yield* read();
    } catch {
      // After a longer pause.
    }
  }
}

/**
 * For a change of which nobody knows what has become: what is shown is put right as soon as the service tells. The next of
 * these changes ends that, since it reads by itself or comes here again.
 */
export function* readWhenPossible(read: () => Routine, changes: { type: string }[]): Routine {
  yield* alongside(function* () {
    yield* race({ read: keepReading(read), next: take(changes.map(({ type }) => type)) });
  });
}
