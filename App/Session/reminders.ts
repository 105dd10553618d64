import { localNotifications } from '../Platform/localNotifications';
import type { LocalNotifications } from '../Platform/localNotifications.types';

/** Increases each time the reminders are removed for the end of a session. */
let session = 0;
let queue: Promise<unknown> = Promise.resolve();

/** Runs one task after the other, because two at the same time could undo each other's changes. */
function inTurn<Answer>(work: () => Promise<Answer>): Promise<Answer> {
  const done = queue.then(work);
  queue = done.catch(() => {});
  return done;
}

/**
 * Changes the current member's reminders on the phone. Cancelling the calling routine doesn't stop these changes, so
 * each step first checks that the session hasn't ended.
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

/** Removes all reminders at once, and again after running changes, which may still add one. */
export async function forgetReminders(): Promise<void> {
  session += 1;
  await Promise.all([localNotifications.cancelAll(), inTurn(localNotifications.cancelAll)]);
}
