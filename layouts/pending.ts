type Real = typeof globalThis & { nodeFetch: typeof fetch };

/** The longest pause before a screen shows the rest. Later timers are for something else, such as the next look for news. */
const SOON_MILLISECONDS = 700;
/** Nobody has to wait for short pauses, so they are shorter. */
const HASTE = 20;

/** Requests without an answer, and timers that ring soon. While there are any, the screen can still change. */
export const pending = new Set<unknown>();

const { setTimeout, clearTimeout, nodeFetch } = globalThis as Real;

Object.assign(globalThis, {
  setTimeout(ring: (...given: unknown[]) => void, wait = 0, ...given: unknown[]) {
    if (wait > SOON_MILLISECONDS) return setTimeout(ring, wait, ...given);
    const timer = setTimeout(() => {
      pending.delete(timer);
      ring(...given);
    }, wait / HASTE);
    pending.add(timer);
    return timer;
  },
  clearTimeout(timer: NodeJS.Timeout) {
    pending.delete(timer);
    clearTimeout(timer);
  },
  async nodeFetch(...request: Parameters<typeof fetch>) {
    pending.add(request);
    try {
      const answer = await nodeFetch(...request);
      // The app reads the content next, which must not take any more time.
      await answer.clone().arrayBuffer();
      return answer;
    } finally {
      pending.delete(request);
    }
  },
});
