import { existsSync, readFileSync, statSync } from 'node:fs';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip, gzipSync } from 'node:zlib';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp4': 'video/mp4',
  '.txt': 'text/plain; charset=utf-8',
};
const COMPRESSED = ['.html', '.js', '.css', '.json', '.svg'];

/**
 * Headers that every host should send with the page. Other sites can't show it in a frame, and only the app's own
 * scripts and those of the payment service run. The sandbox sends them too, so that developers notice what they forbid.
 */
export const APP_HEADERS = {
  'Content-Security-Policy':
    "script-src 'self' blob: https://js.stripe.com; object-src 'none'; base-uri 'none'; form-action 'self'; frame-ancestors 'self'",
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'strict-origin-when-cross-origin',
};

const accepts = ({ headers }: FastifyRequest, encoding: string) =>
  Boolean(headers['accept-encoding']?.split(/[\s,;]+/).includes(encoding));

/** Compression hardly makes shorter answers smaller. */
const WORTH_COMPRESSING = 1000;

const zipped = promisify(gzip);

/** Compresses the services' answers, as real hosts do, because their size decides the wait on a slow connection. */
export function compressAnswers(app: FastifyInstance): void {
  app.addHook('onSend', async (request, reply, payload) => {
    const isText = typeof payload === 'string' && payload.length >= WORTH_COMPRESSING;
    if (!isText || !accepts(request, 'gzip')) return payload;
    reply.header('Content-Encoding', 'gzip').removeHeader('Content-Length');
    return zipped(payload);
  });
}

/** Players request videos and sounds in parts. Safari plays nothing if the server only sends whole files. */
export function sendPart(request: FastifyRequest, reply: FastifyReply, file: Buffer) {
  reply.header('Accept-Ranges', 'bytes');
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (!from && !to) return reply.send(file);
  const size = file.length;
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end) return reply.code(416).header('Content-Range', `bytes */${size}`).send();
  return reply
    .code(206)
    .header('Content-Range', `bytes ${start}-${end}/${size}`)
    .send(file.subarray(start, end + 1));
}

type Held = { body: Buffer; br?: Buffer; gzip?: Buffer; changed: number };

/** Serves a folder at a path. Uses the compressed files from scripts/compress.mjs, or else compresses here. */
export function serveFolder(
  app: FastifyInstance,
  prefix: string,
  folder: string,
  pageHeaders: Record<string, string> = {},
): void {
  const files = new Map<string, Held>();

  function read(file: string): Held {
    const changed = statSync(file).mtimeMs;
    const known = files.get(file);
    if (known?.changed === changed) return known;
    const body = readFileSync(file);
    const fresh = {
      body,
      changed,
      br: existsSync(`${file}.br`) ? readFileSync(`${file}.br`) : undefined,
      gzip: COMPRESSED.includes(extname(file)) ? gzipSync(body) : undefined,
    };
    files.set(file, fresh);
    return fresh;
  }

  app.get(`${prefix}*`, async (request, reply) => {
    const path = decodeURIComponent((request.params as { '*': string })['*']);
    const file = join(folder, normalize(`/${path || 'index.html'}`));
    if (!existsSync(file) || !statSync(file).isFile()) return reply.callNotFound();
    const held = read(file);
    const encoding = (['br', 'gzip'] as const).find((name) => held[name] && accepts(request, name));
    if (encoding) reply.header('Content-Encoding', encoding);
    if (extname(file) === '.html') reply.headers(pageHeaders);
    reply
      .header(
        'Cache-Control',
        /\/(_expo\/static|assets|pictures|fonts)\//.test(request.url)
          ? 'public, max-age=31536000, immutable'
          : 'no-cache',
      )
      .type(TYPES[extname(file)] ?? 'application/octet-stream');
    return encoding ? reply.send(held[encoding]) : sendPart(request, reply, held.body);
  });
}
