import { existsSync, readFileSync, statSync } from 'node:fs';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { FastifyInstance } from 'fastify';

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
 * Headers that every host should send with the page. Other sites can't show it in a frame, and only scripts from the
 * app's own address run. The sandbox sends them too, so that developers notice what they forbid.
 */
export const APP_HEADERS = {
  'Content-Security-Policy':
    "script-src 'self' blob:; object-src 'none'; base-uri 'none'; form-action 'self'; frame-ancestors 'self'",
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'strict-origin-when-cross-origin',
};

type Held = { body: Buffer; gzip?: Buffer; changed: number };

/** Serves a folder at a path, with compression as on a real host. */
export function serveFolder(
  app: FastifyInstance,
  prefix: string,
  folder: string,
  pageHeaders: Record<string, string> = {},
): void {
  const held = new Map<string, Held>();

  function read(file: string): Held {
    const changed = statSync(file).mtimeMs;
    const known = held.get(file);
    if (known?.changed === changed) return known;
    const body = readFileSync(file);
    const fresh = { body, changed, gzip: COMPRESSED.includes(extname(file)) ? gzipSync(body) : undefined };
    held.set(file, fresh);
    return fresh;
  }

  app.get(`${prefix}*`, async (request, reply) => {
    const path = decodeURIComponent((request.params as { '*': string })['*']);
    const file = join(folder, normalize(`/${path || 'index.html'}`));
    if (!existsSync(file) || !statSync(file).isFile()) return reply.code(404).send({ error: 'no such file' });
    const { body, gzip } = read(file);
    const zipped = gzip && request.headers['accept-encoding']?.includes('gzip');
    if (zipped) reply.header('Content-Encoding', 'gzip');
    if (extname(file) === '.html') reply.headers(pageHeaders);
    return reply
      .header(
        'Cache-Control',
        /\/(_expo\/static|assets|pictures|fonts)\//.test(request.url)
          ? 'public, max-age=31536000, immutable'
          : 'no-cache',
      )
      .type(TYPES[extname(file)] ?? 'application/octet-stream')
      .send(zipped ? gzip : body);
  });
}
