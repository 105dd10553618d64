// Installs what the project needs on a new computer. This file can't use any package, because none is installed yet.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { homedir } from 'node:os';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** Ends the command with a message that says what to do. */
export function stop(sentence) {
  console.error(`\n${sentence}\n`);
  process.exit(1);
}

export function checkNode() {
  const major = Number(process.versions.node.split('.')[0]);
  if (major < 20)
    stop(`Tessarin needs Node 20 or newer; this is ${process.versions.node}. Install it from nodejs.org.`);
}

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, '127.0.0.1', () => server.close(() => resolve(true)));
  });

export const firstPort = Number(process.env.PORT ?? 4100);

/** Called before anything is built, so that a port in use is reported at once. */
export async function checkPorts(count) {
  const ports = Array.from({ length: count }, (_, index) => firstPort + index);
  const free = await Promise.all(ports.map(isFree));
  const taken = ports.find((_, index) => !free[index]);
  if (taken === undefined) return;
  stop(`Port ${taken} is in use. End the other program, or choose other ports: PORT=4200 npm ${scriptTyped()}`);
}

/** The command as it was typed after "npm", such as "start" or "run dev". */
function scriptTyped() {
  const name = process.env.npm_lifecycle_event ?? 'start';
  return ['start', 'test'].includes(name) ? name : `run ${name}`;
}

/** Whether the process with this id still runs. */
export function isRunning(id) {
  try {
    return process.kill(id, 0);
  } catch {
    return false;
  }
}

const INSTALLED = join(root, 'node_modules/.package-lock.json');

/** Whether the installed packages are up to date with the lock file and the patches. */
function isInstalled() {
  if (!existsSync(INSTALLED)) return false;
  const { mtimeMs } = statSync(INSTALLED);
  return ['package-lock.json', 'patches'].every((name) => statSync(join(root, name)).mtimeMs <= mtimeMs);
}

/** Contains the id of the process that installs packages. An interrupted process leaves this file behind. */
const INSTALLING = join(root, 'build/installing');

function isInstalling() {
  try {
    return isRunning(Number(readFileSync(INSTALLING, 'utf8')));
  } catch {
    return false;
  }
}

/** Two installations at once would break each other, so the second command waits for the first. */
function takeTurn() {
  mkdirSync(join(root, 'build'), { recursive: true });
  for (let isWaiting = false; ; isWaiting = true) {
    try {
      return writeFileSync(INSTALLING, String(process.pid), { flag: 'wx' });
    } catch {
      if (!isInstalling()) rmSync(INSTALLING, { force: true });
      else if (!isWaiting) console.log('Waiting for another command that installs packages …');
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 500);
    }
  }
}

export function installPackages() {
  if (isInstalled() && !isInstalling()) return;
  takeTurn();
  try {
    if (!isInstalled()) install();
  } finally {
    rmSync(INSTALLING, { force: true });
  }
}

function install() {
  console.log('Installing packages …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status === 0) return;
  // npm leaves this file behind even when a patch failed, and the next command would then run without the patches.
  rmSync(INSTALLED, { force: true });
  stop('The packages could not be installed. Check the network and type the same command again.');
}

const onPath = (names) => {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
};

const { PROGRAMFILES, 'PROGRAMFILES(X86)': PROGRAMFILES_X86, LOCALAPPDATA } = process.env;

/** On macOS and Windows, browsers are not on PATH. */
const BROWSER_PLACES = [
  ...['/Applications', join(homedir(), 'Applications')].flatMap((folder) =>
    ['Google Chrome', 'Chromium', 'Microsoft Edge'].map((name) => join(folder, `${name}.app/Contents/MacOS/${name}`)),
  ),
  ...[PROGRAMFILES, PROGRAMFILES_X86, LOCALAPPDATA].flatMap((folder) =>
    folder ? [join(folder, 'Google/Chrome/Application/chrome.exe')] : [],
  ),
];

const findChromium = () =>
  process.env.CHROMIUM ??
  onPath(['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']) ??
  BROWSER_PLACES.find(existsSync);

/** Finds the browser for the journeys, or installs it where that is allowed, as in most containers. */
export function prepareChromium() {
  if (!findChromium() && process.getuid?.() === 0 && onPath(['apt-get'])) {
    console.log('Installing Chromium …');
    const options = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    spawnSync('apt-get', ['update', '-qq'], options);
    spawnSync('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-color-emoji'], options);
  }
  const chromium = findChromium();
  if (!chromium) {
    stop(
      'This needs Chrome or Chromium. Install one of them, or say where it is: CHROMIUM=/path/to/it npm test\n' +
        'The quick checks and the unit tests run without it: npm test quick unit',
    );
  }
  return chromium;
}
