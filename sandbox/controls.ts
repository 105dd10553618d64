import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';
import type { Sandbox } from './sandbox';
import { isLost } from './twice';

/** A problem that a test requests. `path` must match completely, or only its beginning if it ends with "*". */
type Fault = {
  method?: string;
  path: string;
  status?: number;
  /** Sent unchanged instead of the answer, for example half a document. */
  body?: string;
  /** The request is carried out, but this status takes the place of its answer. */
  statusAfter?: number;
  delayMs?: number;
  /** Closes the connection before the request is carried out or, with 'after', before the answer is sent. */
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

  /** The fault for this request, if any. Counts down its `times`. */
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

const REQUESTED = '{"error":"requested by a test"}';

/** Applies the faults to all requests except those to the controls. */
export function meetFaults(app: FastifyInstance, { faults }: Sandbox): void {
  const after = new WeakMap<object, Fault>();
  app.addHook('onRequest', async (request, reply) => {
    const path = request.url.split('?')[0] ?? '';
    if (/^\/(control|recorder)\//.test(path) || isLost(request)) return;
    const fault = faults.take(request.method, path);
    if (!fault) return;
    if (fault.delayMs) await wait(fault.delayMs);
    if (fault.drop === 'after' || fault.statusAfter) {
      after.set(request, fault);
    } else if (fault.drop) {
      reply.hijack();
      request.raw.socket.destroy();
    } else if (fault.status || fault.body !== undefined) {
      return reply
        .code(fault.status ?? 200)
        .type('application/json')
        .send(fault.body ?? REQUESTED);
    }
  });
  app.addHook('onSend', async (request, reply, payload) => {
    const fault = after.get(request);
    if (!fault) return payload;
    if (fault.statusAfter) {
      reply.code(fault.statusAfter).type('application/json');
      return REQUESTED;
    }
    reply.hijack();
    request.raw.socket.destroy();
  });
}

/**
 * Keeps other web pages from changing the sandbox or reading the recorder. Any page may report to the recorder, because
 * the app on phones and development servers has other addresses.
 */
export function refuseStrangers(app: FastifyInstance): void {
  app.addHook('onRequest', async (request, reply) => {
    const { origin, host } = request.headers;
    if (!/^\/(control|recorder)\//.test(request.url) || !origin || new URL(origin).host === host) return;
    if (request.method === 'POST' && request.url.startsWith('/recorder/')) return;
    return reply.code(403).send({ error: 'not for other pages' });
  });
}

/** Resets the sandbox, and sets or clears faults. */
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
