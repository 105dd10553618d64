import type { Flags } from './flags.types';
import { createListeners } from './listeners';

const LONGEST_WAIT_SECONDS = 3;

type FlagContext = { kind: 'user'; key: string };

/** The common part of the flag service's packages for phones and browsers. */
export type FlagClient = {
  waitForInitialization(options: { timeout: number }): Promise<{ status: string }>;
  identify(context: FlagContext): Promise<unknown>;
  boolVariation(key: string, fallback: boolean): boolean;
  jsonVariation(key: string, fallback: unknown): unknown;
  on(event: 'change', listener: (context: unknown, keys: string[]) => void): void;
  close(): Promise<void>;
};

/** `accessKey` can change while the app runs, because each region has its own flags. */
export function flagService(accessKey: () => string, connect: (accessKey: string) => Promise<FlagClient>): Flags {
  const changes = createListeners<string[]>();
  let opening: { key: string; done: Promise<void> } | undefined;
  let client: FlagClient | undefined;
  let member: FlagContext | undefined;
  let hasAnswered = false;

  const identify = () => {
    if (member) client?.identify(member).catch(() => undefined);
  };

  async function open(key: string): Promise<void> {
    client?.close().catch(() => undefined);
    client = undefined;
    hasAnswered = false;
    const opened = await connect(key);
    if (opening?.key !== key) return void opened.close();
    client = opened;
    client.on('change', (_context, keys) => {
      hasAnswered = true;
      changes.tell(keys);
    });
    identify();
    const { status } = await client.waitForInitialization({ timeout: LONGEST_WAIT_SECONDS });
    if (status === 'complete') hasAnswered = true;
  }

  return {
    async start() {
      const key = accessKey();
      if (opening?.key !== key) {
        const done = open(key).catch((error) => {
          console.warn('The feature flags could not be loaded and keep their defaults', error);
          // Lets the next start try again.
          if (opening?.key === key) opening = undefined;
        });
        opening = { key, done };
      }
      const limit = new Promise((done) => setTimeout(done, LONGEST_WAIT_SECONDS * 1000));
      await Promise.race([opening.done, limit]);
    },
    hasAnswered: () => hasAnswered,
    identify(memberId) {
      member = { kind: 'user', key: memberId };
      identify();
    },
    booleanVariation: async (key, fallback) => client?.boolVariation(key, fallback) ?? fallback,
    jsonVariation: async <Value>(key: string, fallback: Value) =>
      (client?.jsonVariation(key, fallback) ?? fallback) as Value,
    onChange: changes.add,
  };
}
