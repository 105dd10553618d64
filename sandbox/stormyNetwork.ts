import { setImmediate } from 'node:timers';
import type { RunningSandbox } from './server';
import type { ChatEvent } from './world/chat/channels';

/** Random numbers that are the same for the same seed, so that a failed run can be repeated. */
export function dice(seed: number) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  return {
    next,
    upTo: (limit: number) => Math.floor(next() * limit),
    pick: <One>(list: readonly One[]) => list[Math.floor(next() * list.length)] as One,
  };
}

type Dice = ReturnType<typeof dice>;

/** The address that the app has for the services. */
const AT = location.origin;
const reallyFetch = globalThis.fetch;

/** Simulates a network as on a train: random numbers decide what happens to each request and socket. */
export function travel(server: RunningSandbox, userId: string, { next, upTo, pick }: Dice) {
  const network = { isStormy: false, isOnline: true };
  // The app's own pauses are random, too.
  jest.spyOn(Math, 'random').mockImplementation(dice(upTo(1000)).next);
  let underWay = 0;
  const sockets = new Set<TrainSocket>();

  const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
  const lost = () => new TypeError('Failed to fetch');

  async function deliver(url: URL, request: RequestInit): Promise<Response> {
    underWay += 1;
    try {
      const answer = await reallyFetch(url.href.replace(AT, server.url), { ...request, signal: null });
      return new Response(await answer.text(), { status: answer.status });
    } finally {
      underWay -= 1;
    }
  }

  const fates = {
    fine: deliver,
    slow: async (url: URL, request: RequestInit) => {
      await wait(upTo(6000));
      const answer = await deliver(url, request);
      await wait(upTo(6000));
      return answer;
    },
    refused: async () => new Response('{}', { status: 503 }),
    unsent: async () => Promise.reject(lost()),
    unheard: async (url: URL, request: RequestInit) => {
      await deliver(url, request);
      await wait(upTo(3000));
      throw lost();
    },
    unanswered: async (url: URL, request: RequestInit) => {
      if (next() < 0.5) await deliver(url, request);
      return new Promise<never>(() => {});
    },
  };

  jest.spyOn(globalThis, 'fetch').mockImplementation((input, request = {}) => {
    const fate = network.isStormy && next() < 0.5 ? pick(Object.keys(fates) as (keyof typeof fates)[]) : 'fine';
    const answer = network.isOnline ? fates[fate](new URL(String(input)), request) : Promise.reject(lost());
    const aborted = new Promise<never>((_, reject) => {
      request.signal?.addEventListener('abort', () => reject(new DOMException('Aborted', 'AbortError')));
    });
    return Promise.race([answer, aborted]);
  });

  class TrainSocket {
    static readonly OPEN = 1;
    readyState = 0;
    onopen?: () => void;
    onclose?: () => void;
    onmessage?: (message: { data: string }) => void;
    private listener = {
      userId,
      tell: ({ event, channelId, data }: ChatEvent) => {
        const told = data.post ? { ...data, post: JSON.stringify(data.post) } : data;
        const frame = JSON.stringify({ event, data: told, broadcast: { channel_id: channelId } });
        setTimeout(() => this.onmessage?.({ data: frame }), network.isStormy ? upTo(2000) : 0);
      },
      end: () => this.close(),
    };
    constructor() {
      setTimeout(() => {
        if (!network.isOnline || (network.isStormy && next() < 0.3)) {
          this.close();
          return;
        }
        this.readyState = 1;
        sockets.add(this);
        server.sandbox.world.chat.listeners.add(this.listener);
        this.onopen?.();
      }, 50);
    }
    send() {}
    close() {
      this.readyState = 3;
      sockets.delete(this);
      server.sandbox.world.chat.listeners.delete(this.listener);
      this.onclose?.();
    }
  }
  globalThis.WebSocket = TrainSocket as unknown as typeof WebSocket;

  return Object.assign(network, {
    cutSockets: () => {
      for (const socket of [...sockets]) socket.close();
    },
    /** Moves the clock in steps, and waits after each until the server has answered all requests. */
    async pass(milliseconds: number, step = network.isStormy ? 250 : 1000) {
      for (let passed = 0; passed < milliseconds; passed += step) {
        await jest.advanceTimersByTimeAsync(step);
        do await new Promise<void>((resolve) => setImmediate(resolve));
        while (underWay > 0);
      }
    },
  });
}
