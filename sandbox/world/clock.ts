type Task = { at: number; about: string; run(): void };

export type Clock = ReturnType<typeof createClock>;

/**
 * A clock for events that happen by themselves, such as the care team's answers. It can be moved forward, and stops
 * with its world.
 */
export function createClock() {
  let ahead = 0;
  let tasks: Task[] = [];
  let timer: NodeJS.Timeout | undefined;

  const now = () => Date.now() + ahead;

  function waitForNext(): void {
    clearTimeout(timer);
    const [next] = tasks;
    if (!next) return;
    // The longest time that Node accepts.
    timer = setTimeout(runDue, Math.min(next.at - now(), 2 ** 31 - 1));
    // Jest's fake timers don't have this function.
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
    /** Cancels all planned tasks of this topic. */
    forget(about: string): void {
      tasks = tasks.filter((task) => task.about !== about);
      waitForNext();
    },
    /** Moves the clock forward, and runs each task that becomes due at its own time. */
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
