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

/** They stay on the device, since the app may be closed before the bot has been told. */
export function* allAttempts(): Routine<readonly Attempt[]> {
  if (!(yield* select(selectAttempts))) {
    const stored = yield* call(read);
    // Another question may have read them, and added its own, in the meantime.
    if (!(yield* select(selectAttempts))) yield* put(questionActions.attemptsChanged(stored));
  }
  return (yield* select(selectAttempts)) ?? [];
}

/** Without secure storage, the attempts are known until the app is closed. */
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
