// Builds the app for browsers, for the simulated phone (in a browser), and for Android and iOS.
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { compress } from './compress.mjs';
import { npx } from './npx.mjs';
import { isRunning, root } from './prepare.mjs';

const BUILT = join(root, 'build');
export const folderOf = (name) => join(BUILT, name);

const SOURCES = [
  'App',
  'packages',
  'patches',
  'public',
  'bench',
  'kit',
  'index.ts',
  'app.json',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'scripts/build.mjs',
  'scripts/earlyPage',
  'scripts/settings.cjs',
  'scripts/sourceMaps.mjs',
  'scripts/webScripts.mjs',
];

export const BUILDS = {
  web: { platform: 'web' },
  phone: { platform: 'web', env: { TESSARIN_DEVICE: 'simulated-phone', TESSARIN_BASE_URL: '/phone/app' } },
  android: { platform: 'android' },
  ios: { platform: 'ios' },
  /** The app for Android, for the test on a simulated device. Phones refuse to sign in at an address without https. */
  device: {
    platform: 'android',
    options: ['--no-bytecode'],
    env: { EXPO_PUBLIC_SANDBOX: 'https://sandbox.example' },
  },
  /** The page that shows the kit. */
  kit: {
    platform: 'web',
    env: { TESSARIN_DEVICE: 'kit', TESSARIN_ENTRY: 'kit/main.tsx', TESSARIN_BASE_URL: '/kit' },
  },
  /** For the web server of a deployment. */
  release: { platform: 'web' },
  /** The bare app that the measurements compare with. */
  bare: { platform: 'web', env: { TESSARIN_ENTRY: 'bench/bare.tsx', TESSARIN_BASE_URL: '/bare' } },
};

function newest(path) {
  if (!existsSync(path)) return 0;
  const { mtimeMs } = statSync(path);
  if (!statSync(path).isDirectory()) return mtimeMs;
  const inside = readdirSync(path).filter((name) => name !== 'node_modules' && !/\.test\.tsx?$/.test(name));
  return Math.max(mtimeMs, ...inside.map((name) => newest(join(path, name))));
}

/** Each build stores its environment variables, because other variables make another app from the same files. */
const variablesOf = (env) =>
  JSON.stringify(
    Object.entries({ ...process.env, ...env })
      .filter(([name]) => /^(TESSARIN|EXPO_PUBLIC)_/.test(name))
      .sort(),
  );

const isFresh = (place, note, variables) =>
  existsSync(place) &&
  existsSync(note) &&
  readFileSync(note, 'utf8') === variables &&
  statSync(note).mtimeMs > Math.max(...SOURCES.map((source) => newest(join(root, source))));

/** This script loads more of its own code, which the bundler can't handle, so it is copied beside the app. */
export const VIDEO_CLIENT = join(root, 'node_modules/@opentok/client/dist/js/opentok.min.js');

/** Removes the folders of interrupted builds. */
function removeRemains() {
  for (const folder of existsSync(BUILT) ? readdirSync(BUILT) : []) {
    const [, id] = /^\w+\.(\d+)$/.exec(folder) ?? [];
    if (id && !isRunning(Number(id))) rmSync(join(BUILT, folder), { recursive: true, force: true });
  }
}

/** Replaces the earlier build. Tries again if another command does the same at this moment. */
function putInPlace(folder, place) {
  for (;;) {
    rmSync(place, { recursive: true, force: true });
    try {
      return renameSync(folder, place);
    } catch (error) {
      if (!existsSync(place)) throw error;
    }
  }
}

/** Source maps contain the source code, so they are moved out of the folder that members can load files from. */
function moveSourceMaps(folder, name) {
  const scripts = join(folder, '_expo/static/js/web');
  const place = join(BUILT, 'source-maps', name);
  const moving = `${place}.${process.pid}`;
  mkdirSync(moving, { recursive: true });
  for (const file of readdirSync(scripts).filter((file) => file.endsWith('.map'))) {
    renameSync(join(scripts, file), join(moving, file));
  }
  putInPlace(moving, place);
}

/**
 * Builds the app unless the last build is up to date, and rejects with the bundler's output on failure. A release is
 * always built, because its settings may be in any folder. Each build has its own folder until it is complete, so that
 * two commands can build at once and an interrupted build is never used.
 */
export async function build(name) {
  const { platform, env, options = [] } = BUILDS[name];
  const place = folderOf(name);
  const note = `${place}.json`;
  const variables = variablesOf(env);
  if (name !== 'release' && isFresh(place, note, variables)) return;
  const isWebApp = platform === 'web' && !env?.TESSARIN_ENTRY;
  removeRemains();
  const unfinished = `${place}.${process.pid}`;
  const started = new Date();
  const args = ['expo', 'export', '--platform', platform, '--output-dir', unfinished, ...options];
  if (isWebApp) args.push('--source-maps');
  try {
    await npx(args, { ...env, CI: '1', EXPO_NO_TELEMETRY: '1' });
    if (isWebApp) {
      // These need packages. On a fresh clone, the commands load this file before they install any.
      const [{ arrangeScripts }, { addEarlyPage }] = await Promise.all([
        import('./webScripts.mjs'),
        import('./earlyPage/addEarlyPage.mjs'),
      ]);
      arrangeScripts(unfinished);
      // The simulated phone starts like a real one, without this page.
      if (!env) addEarlyPage(unfinished);
      moveSourceMaps(unfinished, name);
      copyFileSync(VIDEO_CLIENT, join(unfinished, 'opentok.min.js'));
      if (name === 'release') await compress(unfinished);
    }
    rmSync(note, { force: true });
    putInPlace(unfinished, place);
    writeFileSync(note, variables);
    // Files that were saved during the build may be missing from it, so it gets the date of its start.
    utimesSync(note, started, started);
  } finally {
    rmSync(unfinished, { recursive: true, force: true });
  }
}
