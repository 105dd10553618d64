import { clock } from '../../Platform/clock';
import { credentials } from '../../Platform/credentials';
import type { BookingAnswer } from '../bookingProps';

/** An appointment that was asked for. Until its time has come it may stand, whatever the service has answered. */
export type Attempt = {
  /** The id of the question that it answers. */
  question: string;
  /** The conversation in which it is booked. */
  channelId: string;
  start_at: string;
  /** Under the number that the answer names. */
  practitioner: number;
  /** What the bot hears if it stands. */
  answer: BookingAnswer;
};

const NAME = 'bookings';

async function read(): Promise<readonly Attempt[]> {
  try {
    return JSON.parse((await credentials.get(NAME)) ?? '[]');
  } catch {
    return [];
  }
}

let known: Promise<readonly Attempt[]> | undefined;

/** The app may be closed at any moment. Without secure storage, the attempts are known until then. */
async function change(next: (attempts: readonly Attempt[]) => readonly Attempt[]): Promise<void> {
  known = (known ?? read()).then((all) => next(all.filter(({ start_at }) => Date.parse(start_at) > clock.now())));
  const left = await known;
  const write = left.length > 0 ? credentials.set(NAME, JSON.stringify(left)) : credentials.remove(NAME);
  await write.catch(() => {});
}

export const attempts = {
  async of(question: string): Promise<readonly Attempt[]> {
    known ??= read();
    return (await known).filter((attempt) => attempt.question === question);
  },
  add: (attempt: Attempt) => change((others) => [...others, attempt]),
  remove: ({ question, start_at }: Attempt) =>
    change((all) => all.filter((one) => one.question !== question || one.start_at !== start_at)),
  removeAll: () => change(() => []),
};
