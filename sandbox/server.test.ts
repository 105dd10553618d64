/** @jest-environment node */
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { type RunningSandbox, startSandbox } from './server';
import { memberWith, signIn } from './testing';

const MAYA = '7001';
const CLIENT = 'test';

let running: RunningSandbox;
beforeAll(async () => {
  running = await startSandbox();
});
afterAll(() => running.close());

/** Tokens from an earlier run of the sandbox, which is simulated by loading its modules again. */
function tokensOfEarlierRun(change?: (member: { email: string }) => void) {
  let world: typeof import('./world/world') | undefined;
  jest.isolateModules(() => {
    world = require('./world/world');
  });
  if (!world) throw new Error('not loaded');
  const earlier = world.createWorld();
  change?.(memberWith(earlier, MAYA));
  const { accounts } = earlier;
  const { access_token, refresh_token = '' } = signIn(earlier, MAYA, CLIENT);
  return { access_token, refresh_token, session: accounts.openSession(memberWith(earlier, MAYA)) };
}

test('members stay signed in after a restart', () => {
  const { accounts } = running.sandbox.world;
  const { access_token, refresh_token, session } = tokensOfEarlierRun();
  expect(accounts.memberByToken(access_token)?.id).toBe(MAYA);
  expect(accounts.memberOfSession(session)?.id).toBe(MAYA);

  const renewed = accounts.renew(refresh_token, CLIENT);
  expect(accounts.memberByToken(renewed?.access_token ?? '')?.id).toBe(MAYA);
  // A replaced token is refused, as within one run.
  expect(accounts.renew(refresh_token, CLIENT)).toBeUndefined();
});

test('after a restart, old tokens open no other member’s account, and expired tokens stay invalid', () => {
  const { accounts } = running.sandbox.world;
  const gone = tokensOfEarlierRun((member) => {
    member.email = 'signed-up@courriel.example';
  });
  expect(accounts.memberByToken(gone.access_token)).toBeUndefined();
  expect(accounts.renew(gone.refresh_token, CLIENT)).toBeUndefined();

  const { access_token } = tokensOfEarlierRun();
  expect(accounts.memberByToken(access_token.replace(/.{9}$/, 'forgotten'))).toBeUndefined();
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_601_000);
  expect(accounts.memberByToken(access_token)).toBeUndefined();
  now.mockRestore();
});

test('pages from other origins can report and read the flags, but not control the sandbox', async () => {
  const headers = { Origin: 'http://localhost:8081' };
  const allowed = async (path: string, method: string) => {
    const answer = await fetch(running.url + path, { method, headers });
    await answer.body?.cancel();
    return answer.ok && answer.headers.get('Access-Control-Allow-Origin') === headers.Origin;
  };
  expect(await allowed('/recorder/survey', 'OPTIONS')).toBe(true);
  expect(await allowed('/flags/changes', 'GET')).toBe(true);
  expect(await allowed('/control/reset', 'POST')).toBe(false);
});

test('a page that closes while its websocket is refused doesn’t end the sandbox', async () => {
  const { port } = new URL(running.url);
  for (let pages = 0; pages < 100; pages += 1) {
    const connection = connect(Number(port), 'localhost');
    await once(connection, 'connect');
    connection.write('GET /nowhere HTTP/1.1\r\nHost: localhost\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n');
    connection.resetAndDestroy();
  }
  expect((await fetch(`${running.url}/recorder/requests`)).ok).toBe(true);
});

test('browsers get compressed files, if possible those from the build', async () => {
  const root = mkdtempSync(join(tmpdir(), 'host-'));
  const web = join(root, 'build/web');
  mkdirSync(web, { recursive: true });
  for (const name of ['start.js', 'late.js']) writeFileSync(join(web, name), 'made here');
  writeFileSync(join(web, 'start.js.br'), brotliCompressSync('made by the build'));
  const host = await startSandbox({ root });
  const get = async (path: string, encodings: string) => {
    const answer = await fetch(host.url + path, { headers: { 'Accept-Encoding': encodings } });
    return [answer.headers.get('Content-Encoding'), (await answer.text()).slice(0, 17)];
  };
  expect(await get('/start.js', 'gzip, deflate, br')).toEqual(['br', 'made by the build']);
  expect(await get('/late.js', 'gzip, deflate, br')).toEqual(['gzip', 'made here']);
  expect(await get('/start.js', 'identity')).toEqual([null, 'made here']);
  expect(await get('/mailbox', 'gzip, deflate, br')).toEqual(['gzip', '<!doctype html>\n<']);
  await host.close();
  rmSync(root, { recursive: true });
});
