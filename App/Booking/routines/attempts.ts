import { clock } from '../../Platform/clock';
import { credentials } from '../../Platform/credentials';
import { call, put, type Routine, select } from '../../Store/effects';
import { type Attempt, questionActions, selectAttempts } from '../state/questions';

const NAME = 'bookings';

async function read(): Promise<readonly Attempt[]> {
  try {
    return JSON.parse((await credentials.get(NAME)) ?? '[]');
  } catch {
    return [];
  }
}

/** Attempts are stored on the device, because the app may be closed before the bot has its answer. */
export function* allAttempts(): Routine<readonly Attempt[]> {
  if (!(yield* select(selectAttempts))) {
    const stored = yield* call(read);
    // Meanwhile, another question may have read the attempts and added its own.
    if (!(yield* select(selectAttempts))) yield* put(questionActions.attemptsChanged(stored));
  }
  return (yield* select(selectAttempts)) ?? [];
}

/** If secure storage fails, the attempts are remembered only until the app is closed. */
function* change(next: (attempts: readonly Attempt[]) => readonly Attempt[]): Routine {
  const all = yield* allAttempts();
  const left = next(all.filter(({ start_at }) => Date.parse(start_at) > clock.now()));
  yield* put(questionActions.attemptsChanged(left));
  const write = left.length > 0 ? credentials.set(NAME, JSON.stringify(left)) : credentials.remove(NAME);
  yield* call(() => write.catch(() => {}));
}

export const addAttempt = (attempt: Attempt) => change((others) => [...others, attempt]);

export const removeAttempt = ({ question, start_at }: Attempt) =>
  change((all) => all.filter((one) => one.question !== question || one.start_at !== start_at));

export const forgetAttempts = () => credentials.remove(NAME).catch(() => {});
