/** @jest-environment node */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createHttpClient, path, segment } from './index';

/** A real server, so that the client is tested with answers that are really broken. */
let server: Server;
let baseURL: string;
const seen: { method?: string; url?: string; type?: string; body: string }[] = [];

beforeAll(async () => {
  server = createServer((request, response) => {
    let body = '';
    request.on('data', (part) => {
      body += part;
    });
    request.on('end', () => {
      seen.push({ method: request.method, url: request.url, type: request.headers['content-type'], body });
      const path = request.url?.split('?')[0];
      if (path === '/hang') return;
      if (path === '/drop') return void request.socket.destroy();
      response.setHeader('Content-Type', path === '/page' || path === '/portal' ? 'text/html' : 'application/json');
      if (path === '/half') return void response.end('{"name": "Ma');
      if (path === '/short') {
        response.setHeader('Content-Length', '100');
        response.write('{"name":');
        return void setTimeout(() => request.socket.destroy(), 20);
      }
      if (path === '/empty') return void response.end();
      if (path === '/portal') return void response.end('<h1>Welcome to our Wi-Fi</h1>');
      if (path === '/page') response.statusCode = 502;
      if (path === '/refused') response.statusCode = 403;
      response.end(path === '/page' ? '<h1>Bad gateway</h1>' : '{"name":"Maya"}');
    });
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  baseURL = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

test.each([
  ['/ok', { ok: true, status: 200, data: { name: 'Maya' } }],
  ['/empty', { ok: true, status: 200, data: undefined }],
  ['/refused', { ok: false, status: 403, problem: 'CLIENT_ERROR', data: { name: 'Maya' } }],
  ['/page', { ok: false, status: 502, problem: 'SERVER_ERROR', data: '<h1>Bad gateway</h1>' }],
  ['/portal', { ok: false, status: 200, problem: 'UNKNOWN_ERROR' }],
  ['/half', { ok: false, status: 200, problem: 'UNKNOWN_ERROR', data: undefined }],
  ['/short', { ok: false, problem: 'NETWORK_ERROR' }],
  ['/drop', { ok: false, problem: 'NETWORK_ERROR' }],
  ['/hang', { ok: false, problem: 'TIMEOUT_ERROR' }],
])('%s gives a response instead of an exception', async (path, expected) => {
  const timeout = path === '/hang' ? 200 : 5000;
  const client = createHttpClient({ baseURL, timeout, headers: { Authorization: 'Bearer secret' } });
  const response = await client.get(path);
  expect(response).toMatchObject(expected);
  expect(JSON.stringify(response)).not.toContain('secret');
});

test('queries, bodies and forms reach the server as written', async () => {
  seen.length = 0;
  const client = createHttpClient({ baseURL, headers: { 'Content-Type': 'application/json' } });
  await client.get('ok', { tags: ['a b', 'c&d'], page: 0, no: undefined });
  await client.delete('/ok', undefined, { body: { why: 'moved' } });
  const form = new FormData();
  form.append('name', 'card');
  await client.post('/ok', form);
  expect(seen[0]?.url).toBe('/ok?tags=a%20b&tags=c%26d&page=0');
  expect(seen[1]).toMatchObject({ method: 'DELETE', type: 'application/json', body: '{"why":"moved"}' });
  expect(seen[2]?.type).toMatch(/^multipart\/form-data; boundary=/);
});

test('an invalid header gives a response that does not contain the header', async () => {
  const client = createHttpClient({ baseURL, headers: { Authorization: 'Bearer secret\n1' } });
  const response = await client.get('/ok');
  expect(response).toMatchObject({ ok: false, problem: 'UNKNOWN_ERROR' });
  expect(JSON.stringify(response)).not.toContain('secret');
});

test('a refused download gives the reason', async () => {
  const response = await createHttpClient({ baseURL }).get('/refused', undefined, { binary: true });
  expect(response.data).toEqual({ name: 'Maya' });
});

test('an id cannot change the path', () => {
  expect(segment('7/../../admin?x#y')).toBe('7%2F..%2F..%2Fadmin%3Fx%23y');
  expect(path`/members/${'../a'}/episodes/${7}`).toBe('/members/..%2Fa/episodes/7');
  for (const id of ['', '.', '..', null, undefined]) expect(() => segment(id)).toThrow('is not an id');
});
