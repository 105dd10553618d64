import { localNotifications } from '../Platform/localNotifications';
import type { LocalNotifications } from '../Platform/localNotifications.types';

/** Counts the members whose reminders this phone has had to forget. */
let session = 0;
let queue: Promise<unknown> = Promise.resolve();

/** One piece of work after the other: two at a time would each leave what the other has just taken away. */
function inTurn<Answer>(work: () => Promise<Answer>): Promise<Answer> {
  const done = queue.then(work);
  queue = done.catch(() => {});
  return done;
}

/**
 * Works on the phone's reminders for whoever is signed in now. A reminder that is being set can't be called back, and its
 * routine's end does not stop it: when the session is over, the work gets no further than that.
 */
export function withReminders<Answer>(work: (reminders: LocalNotifications) => Promise<Answer>): Promise<Answer> {
  const own = session;
  const whileItLasts =
    <Args extends unknown[], Result>(step: (...args: Args) => Promise<Result>) =>
    async (...args: Args) => {
      if (own !== session) throw new Error('The session has ended');
      return step(...args);
    };
  return inTurn(() =>
    work({
      schedule: whileItLasts(localNotifications.schedule),
      listScheduled: whileItLasts(localNotifications.listScheduled),
      cancel: whileItLasts(localNotifications.cancel),
      cancelAll: whileItLasts(localNotifications.cancelAll),
    }),
  );
}

/** Takes everything off the phone: at once, and again behind the reminder that was just being set. */
export async function forgetReminders(): Promise<void> {
  session += 1;
  await Promise.all([localNotifications.cancelAll(), inTurn(localNotifications.cancelAll)]);
}
