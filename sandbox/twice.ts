import { Readable } from 'node:stream';
import { buffer } from 'node:stream/consumers';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Sandbox } from './sandbox';

type Request = Pick<FastifyRequest, 'method' | 'url' | 'headers'>;

const to = (path: RegExp) => (request: Request) => path.test(request.url);

/** Requests that are carried out only once, with the reason why the app can't handle a repetition. */
const ONCE: readonly { is: (request: Request) => boolean; reason: string }[] = [
  { is: to(/^\/(control|recorder)\//), reason: 'Requests to the sandbox itself, from tests and the recorder.' },
  {
    is: ({ headers }) => headers['content-type'] === 'application/x-www-form-urlencoded',
    reason: 'Forms of other companies, such as those on the sign-in page. The app’s own code does not send them.',
  },
  { is: to(/^\/terra\//), reason: 'The tracker service’s package sends these, and the app only learns the result.' },
  {
    is: to(/\/oauth\/token/),
    reason: 'Codes and refresh tokens work only once, because a second use may mean that they were stolen.',
  },
  {
    is: to(/\/charges\/[^/]+\/capture/),
    reason: 'The second answer is “already paid”, and the app can’t find out whether this payment was the reason.',
  },
  {
    is: to(/\/users\/[^/]+\/children/),
    reason: 'Two children may have the same name and birth date, so the service adds both.',
  },
  {
    is: to(/\/members\/[^/]+\/episodes/),
    reason: 'Members may have two conversations about the same topic, so the service opens both.',
  },
];

const CHANGES = ['POST', 'PUT', 'PATCH', 'DELETE'];
const OF_THE_CONNECTION = ['host', 'connection', 'content-length', 'transfer-encoding', 'expect'];
/** Marks the first of two requests, whose answer is discarded. */
const LOST = 'x-answer-is-lost';

/** Whether this is the first of two requests. Logs and faults ignore it, because the app has sent only one. */
export const isLost = ({ headers }: Pick<Request, 'headers'>) => LOST in headers;

/**
 * Carries out every change twice and returns only the second answer. Services see the same when a connection breaks
 * before the answer arrives: the browser repeats the request by itself, and the app doesn't notice.
 */
export function carryOutTwice(app: FastifyInstance, sandbox: Sandbox): void {
  app.addHook('preParsing', async (request, _reply, payload) => {
    const { method, url, headers } = request;
    const isSingle = !CHANGES.includes(method) || isLost(request) || ONCE.some(({ is }) => is(request));
    if (!sandbox.isTwice || isSingle) return payload;
    const body = await buffer(payload);
    const sent = Object.entries(headers).filter(([name]) => !OF_THE_CONNECTION.includes(name));
    const first = await fetch(`http://${request.host}${url}`, {
      method,
      headers: { ...Object.fromEntries(sent), [LOST]: 'true' } as Record<string, string>,
      body: body.length > 0 ? new Uint8Array(body) : undefined,
      redirect: 'manual',
    });
    await first.arrayBuffer();
    return Object.assign(Readable.from([body]), { receivedEncodedLength: body.length });
  });
}
