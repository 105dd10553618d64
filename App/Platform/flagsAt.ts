import { createHttpClient } from '@tessarin/http';
import type { Flags } from './flags.types';
import { createListeners } from './listeners';

/** Roughly how long the start of the app takes. */
const START_MILLISECONDS = 3000;

/**
 * Flags from our own server, the same for all members. It sends all flags at "/flags" and reports changes as events.
 */
export function flagsAt(url: string): Flags {
  const changes = createListeners<string[]>();
  const server = createHttpClient({ baseURL: url, timeout: 3_000 });
  let values: Record<string, unknown> | undefined;

  const flagOf = async <Value>(key: string, fallback: Value) => (values?.[key] ?? fallback) as Value;

  async function read(): Promise<void> {
    const { ok, data } = await server.get<Record<string, unknown>>('/flags');
    if (!ok || !data) return;
    const before = values ?? {};
    values = data;
    const changed = Object.keys({ ...before, ...data }).filter(
      (key) => JSON.stringify(before[key]) !== JSON.stringify(data[key]),
    );
    if (changed.length > 0) changes.tell(changed);
  }

  /** The event stream keeps one of the browser's few connections busy, so it opens only after the start. */
  async function listen(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve, START_MILLISECONDS));
    const news = new EventSource(`${url}/flags/changes`);
    news.onmessage = read;
    // Also read after a reconnection, because changes in between were missed.
    news.onopen = read;
  }

  let reading: Promise<void> | undefined;

  return {
    async start() {
      if (!reading) {
        reading = read();
        reading.then(listen);
      }
      await reading;
    },
    hasAnswered: () => values !== undefined,
    identify: () => {},
    booleanVariation: flagOf,
    jsonVariation: flagOf,
    onChange: changes.add,
  };
}
