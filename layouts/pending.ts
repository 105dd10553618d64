type Real = typeof globalThis & { nodeFetch: typeof fetch };

/** No screen takes longer to show everything. Later timers are for something else, such as the next look for news. */
const SOON_MILLISECONDS = 700;

/** Requests without an answer, and timers that ring soon. While there are any, the screen can still change. */
export const pending = new Set<unknown>();

const { setTimeout, clearTimeout, nodeFetch } = globalThis as Real;

Object.assign(globalThis, {
  setTimeout(ring: (...given: unknown[]) => void, wait = 0, ...given: unknown[]) {
    if (wait > SOON_MILLISECONDS) return setTimeout(ring, wait, ...given);
    const timer = setTimeout(() => {
      pending.delete(timer);
      ring(...given);
    }, wait);
    pending.add(timer);
    return timer;
  },
  clearTimeout(timer: NodeJS.Timeout) {
    pending.delete(timer);
    clearTimeout(timer);
  },
  async nodeFetch(address: string, options?: RequestInit) {
    const request = {};
    pending.add(request);
    try {
      // Without the signal, the app can't give up when a busy machine is slow to answer.
      const answer = await nodeFetch(address, { ...options, signal: null });
      // The app reads the content next, which must not take any more time.
      await answer.clone().arrayBuffer();
      return answer;
    } finally {
      pending.delete(request);
    }
  },
});
