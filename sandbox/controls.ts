import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';
import type { Sandbox } from './sandbox';
import { isLost } from './twice';

/** Trouble that a test or a curious newcomer asks for. `path` matches as a whole or, with a final "*", as a beginning. */
type Fault = {
  method?: string;
  path: string;
  status?: number;
  /** Sent instead of an answer, as it stands: half a document, a page of another kind. */
  body?: string;
  delayMs?: number;
  /** The connection breaks: before the request is seen, or after it was carried out and before the answer. */
  drop?: boolean | 'after';
  times?: number;
};

export class Faults {
  private list: Fault[] = [];

  add(fault: Fault): void {
    this.list.push(fault);
  }

  clear(): void {
    this.list = [];
  }

  /** The fault that meets this request, used up once. */
  take(method: string, path: string): Fault | undefined {
    const fault = this.list.find(
      (one) =>
        (!one.method || one.method.toUpperCase() === method) &&
        (one.path.endsWith('*') ? path.startsWith(one.path.slice(0, -1)) : path === one.path),
    );
    if (fault?.times !== undefined && --fault.times <= 0) this.list.splice(this.list.indexOf(fault), 1);
    return fault;
  }
}

/** Meets every request but those of the controls themselves. */
export function meetFaults(app: FastifyInstance, { faults }: Sandbox): void {
  const dropLater = new WeakSet<object>();
  app.addHook('onRequest', async (request, reply) => {
    const path = request.url.split('?')[0] ?? '';
    if (/^\/(control|recorder)\//.test(path) || isLost(request)) return;
    const fault = faults.take(request.method, path);
    if (!fault) return;
    if (fault.delayMs) await wait(fault.delayMs);
    if (fault.drop === 'after') {
      dropLater.add(request);
    } else if (fault.drop) {
      reply.hijack();
      request.raw.socket.destroy();
    } else if (fault.status || fault.body !== undefined) {
      return reply
        .code(fault.status ?? 200)
        .type('application/json')
        .send(fault.body ?? '{"error":"asked for"}');
    }
  });
  app.addHook('onSend', async (request, reply, payload) => {
    if (!dropLater.has(request)) return payload;
    reply.hijack();
    request.raw.socket.destroy();
  });
}

/**
 * Keeps other web pages that somebody has open from changing the sandbox, or reading what the app has reported. The app
 * itself may report there from any address: phones and development servers have others.
 */
export function refuseStrangers(app: FastifyInstance): void {
  app.addHook('onRequest', async (request, reply) => {
    const { origin, host } = request.headers;
    if (!/^\/(control|recorder)\//.test(request.url) || !origin || new URL(origin).host === host) return;
    if (request.method === 'POST' && request.url.startsWith('/recorder/')) return;
    return reply.code(403).send({ error: 'not for other pages' });
  });
}

/** Puts the sandbox into the state that a test or a demonstration wants. */
export function controls(app: FastifyInstance, sandbox: Sandbox): void {
  app.post('/control/reset', async () => {
    sandbox.reset();
    return {};
  });
  app.put('/control/faults', async (request) => {
    for (const fault of [request.body as Fault | Fault[]].flat()) sandbox.faults.add(fault);
    return {};
  });
  app.delete('/control/faults', async () => {
    sandbox.faults.clear();
    return {};
  });
}
