type Task = { at: number; about: string; run(): void };

export type Clock = ReturnType<typeof createClock>;

/** The time of a part of the world that lives by itself. It can be turned ahead, and ends with its world. */
export function createClock() {
  let ahead = 0;
  let tasks: Task[] = [];
  let timer: NodeJS.Timeout | undefined;

  const now = () => Date.now() + ahead;

  function waitForNext(): void {
    clearTimeout(timer);
    const [next] = tasks;
    if (!next) return;
    // Node takes no longer waits.
    timer = setTimeout(runDue, Math.min(next.at - now(), 2 ** 31 - 1));
    // A simulated clock has nothing to let go of.
    timer.unref?.();
  }

  function runDue(): void {
    while (tasks[0] && tasks[0].at <= now()) tasks.shift()?.run();
    waitForNext();
  }

  return {
    now,
    later(ms: number, about: string, run: () => void): void {
      const at = now() + ms;
      const following = tasks.findIndex((task) => task.at > at);
      tasks.splice(following < 0 ? tasks.length : following, 0, { at, about, run });
      waitForNext();
    },
    /** Drops what was still to happen about this. */
    forget(about: string): void {
      tasks = tasks.filter((task) => task.about !== about);
      waitForNext();
    },
    /** Everything due until then happens now, each at its own time. */
    turnAhead(ms: number): void {
      const until = now() + ms;
      while (tasks[0] && tasks[0].at <= until) {
        ahead += Math.max(0, tasks[0].at - now());
        tasks.shift()?.run();
      }
      ahead += Math.max(0, until - now());
      waitForNext();
    },
    stop(): void {
      tasks = [];
      clearTimeout(timer);
    },
  };
}
