import { Readable } from 'node:stream';
import { buffer } from 'node:stream/consumers';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Sandbox } from './sandbox';

type Request = Pick<FastifyRequest, 'method' | 'url' | 'headers'>;

const to = (path: RegExp) => (request: Request) => path.test(request.url);

/** Requests that are carried out once, and why the app could do no better if they were repeated. */
const ONCE: readonly { is: (request: Request) => boolean; reason: string }[] = [
  { is: to(/^\/(control|recorder)\//), reason: 'Tests set the sandbox by it, and the app reports there.' },
  {
    is: ({ headers }) => headers['content-type'] === 'application/x-www-form-urlencoded',
    reason: 'A form on a page of another company, such as the sign-in page. The app does not send it.',
  },
  { is: to(/^\/terra\//), reason: 'The package of the tracker service sends it, and tells the app only how it went.' },
  {
    is: to(/\/oauth\/token/),
    reason: 'Codes and refresh tokens are good for one exchange: who brings one twice may have stolen it.',
  },
  {
    is: to(/\/charges\/[^/]+\/capture/),
    reason: 'The second answer is “already paid”, and nothing that the app can ask tells whether this was the payment.',
  },
  {
    is: to(/\/users\/[^/]+\/children/),
    reason: 'Two children may have the same name and birth date, so the service adds both.',
  },
  {
    is: to(/\/members\/[^/]+\/episodes/),
    reason: 'Members may have two conversations about the same, so the service opens both.',
  },
];

const CHANGES = ['POST', 'PUT', 'PATCH', 'DELETE'];
const OF_THE_CONNECTION = ['host', 'connection', 'content-length', 'transfer-encoding', 'expect'];
/** Marks the first of two requests, whose answer is lost. */
const LOST = 'x-answer-is-lost';

/** The first of two requests. Logs and faults are about what the app has sent, which was one. */
export const isLost = ({ headers }: Pick<Request, 'headers'>) => LOST in headers;

/**
 * Carries out every change twice and returns only the second answer. That is what services see when a connection breaks
 * before the answer has come: browsers send the request again by themselves, and the app never hears of the first.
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
