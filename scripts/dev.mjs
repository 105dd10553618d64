// Runs the app from its sources, so that a saved change shows at once. With --phone it runs on the simulated phone.
import { spawn } from 'node:child_process';
import { createReadStream, existsSync, readdirSync, watch } from 'node:fs';
import { request as ask, createServer } from 'node:http';
import { connect } from 'node:net';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { BUILDS, VIDEO_CLIENT } from './build.mjs';
import { checkNode, checkPorts, firstPort, installPackages, root } from './prepare.mjs';

// Without "--" before the option, npm doesn't pass it on but sets this variable.
const onPhone = process.argv.includes('--phone') || Boolean(process.env.npm_config_phone);

checkNode();
await checkPorts(4);
installPackages();

// The browser uses only the first port. From there, requests go to the bundler or to the sandbox, because signing in,
// links in emails and the simulated phone need the app and the services at one address.
const SANDBOX = firstPort + 1; // The sandbox also takes the port after it.
const BUNDLER = firstPort + 3;

const run = (args, env, stdio) => spawn(process.execPath, args, { cwd: root, stdio, env: { ...process.env, ...env } });

// The bundler

const bundler = run(
  ['node_modules/expo/bin/cli', 'start', '--localhost', '--port', String(BUNDLER)],
  {
    ...(onPhone && { TESSARIN_DEVICE: BUILDS.phone.env.TESSARIN_DEVICE }),
    // With CI set, the bundler doesn't watch the files.
    CI: '0',
    // Builds the whole app before the first page opens. Otherwise each screen would be built when it is first opened.
    EXPO_NO_METRO_LAZY: '1',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_DEPENDENCY_VALIDATION: '1',
    EXPO_NO_TYPESCRIPT_SETUP: '1',
  },
  ['ignore', 'pipe', 'pipe'],
);

/** The bundler first prints its own address, where signing in doesn't work. Its output is only shown if it fails. */
let outputAtStart = '';
let isBuilt = false;
for (const stream of [bundler.stdout, bundler.stderr]) {
  stream.on('data', (text) => {
    if (isBuilt) process.stdout.write(text);
    else outputAtStart += text;
  });
}
const showFailure = (sentence) => console.error(`${outputAtStart.replace(/^ +at .*\n/gm, '')}\n${sentence}\n`);

async function buildOnce() {
  const address = `http://127.0.0.1:${BUNDLER}`;
  let page;
  while (!page) {
    page = await fetch(address).then(
      (answer) => answer.text(),
      () => wait(200),
    );
  }
  const script = await fetch(new URL(/<script src="([^"]+)"/.exec(page)[1], address));
  await script.text();
  if (!script.ok) showFailure('The app could not be built. Fix the errors above, then reload the page.');
  isBuilt = true;
}

// The sandbox

let sandbox;

function startSandbox(output) {
  // At each start, because there may be new folders.
  watchSandbox();
  const env = { PORT: SANDBOX, SHOWN_AT: `http://localhost:${firstPort}`, SHOWN_ON: onPhone ? 'phone' : 'browser' };
  sandbox = run(['--import', 'tsx', 'sandbox/main.ts'], env, ['ignore', output, 'inherit']);
}

function restartSandbox() {
  console.log('The sandbox starts again with its original data. Members stay signed in.');
  const start = () => startSandbox('ignore');
  if (sandbox.exitCode !== null) return start();
  sandbox.removeAllListeners('exit').once('exit', start);
  sandbox.kill();
}

let restarting;

function restartAfterSaving(_event, file) {
  if (!file?.endsWith('.ts') || file.endsWith('.test.ts')) return;
  // Editors and Git write several files at once.
  clearTimeout(restarting);
  restarting = setTimeout(restartSandbox, 100);
}

const foldersIn = (folder) => [
  folder,
  ...readdirSync(folder, { withFileTypes: true }).flatMap((entry) =>
    entry.isDirectory() ? foldersIn(join(folder, entry.name)) : [],
  ),
];

let watchers = [];

/**
 * Watches each folder by itself. With the option `recursive`, Node 20 misses changes to files that were once saved by
 * renaming, as many editors do.
 */
function watchSandbox() {
  for (const watcher of watchers) watcher.close();
  // On Windows, a deleted folder is reported as an error.
  watchers = foldersIn(join(root, 'sandbox')).map((folder) => watch(folder, restartAfterSaving).on('error', () => {}));
}

// The address that the browser uses

const BUNDLER_PATHS = /^\/(hot|message|symbolicate|open-stack-frame|(assets|_expo)\/.*|.*\.(bundle|map))$/;

const pathOf = ({ url }) => url.split('?')[0];
const portFor = (path) => (BUNDLER_PATHS.test(path) || existsSync(join(root, 'public', path)) ? BUNDLER : SANDBOX);

/** Requests wait while the sandbox starts again. */
function forward(request, response) {
  const { method, url: path, headers } = request;
  const onward = ask({ host: '127.0.0.1', port: portFor(pathOf(request)), method, path, headers, agent: false });
  onward.on('socket', (socket) => socket.once('connect', () => request.pipe(onward)));
  onward.on('response', (answer) => {
    response.writeHead(answer.statusCode, answer.headers);
    answer.pipe(response);
    // When the sandbox ends, its event streams must end, too, so that the page opens them again.
    answer.on('close', () => response.end());
  });
  onward.on('error', ({ code }) => {
    if (code === 'ECONNREFUSED' && !response.destroyed) setTimeout(forward, 200, request, response);
    else response.destroy();
  });
  // While the sandbox is away, one attempt follows the other, and each must leave no listener behind.
  const cancel = () => onward.destroy();
  response.on('close', cancel);
  onward.on('close', () => response.off('close', cancel));
}

const server = createServer((request, response) => {
  const path = pathOf(request);
  if (path === '/opentok.min.js') {
    createReadStream(VIDEO_CLIENT).pipe(response.setHeader('Content-Type', 'text/javascript'));
  } else if (onPhone && path === `${BUILDS.phone.env.TESSARIN_BASE_URL}/`) {
    response.writeHead(302, { Location: '/' }).end();
  } else {
    forward(request, response);
  }
});

server.on('upgrade', (request, socket, head) => {
  const { method, url, rawHeaders } = request;
  const onward = connect(portFor(pathOf(request)), '127.0.0.1', () => {
    const headers = rawHeaders.map((text, index) => (index % 2 === 0 ? `${text}: ` : `${text}\r\n`)).join('');
    onward.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
    onward.write(head);
    onward.pipe(socket).pipe(onward);
  });
  onward.on('error', () => socket.destroy());
  socket.on('error', () => onward.destroy());
});

function end(code) {
  bundler.removeAllListeners('exit').kill();
  sandbox?.removeAllListeners('exit').kill();
  process.exit(code);
}
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => end(0));
bundler.on('exit', () => {
  showFailure('The bundler has ended.');
  end(1);
});

console.log('Building the app …');
await buildOnce();
server.listen(firstPort, '127.0.0.1', () => startSandbox('inherit'));
