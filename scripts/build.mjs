// Builds the app: for the browser, for the simulated phone (a browser that plays one), for Android and iOS.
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
import { addEarlyPage } from './earlyPage/addEarlyPage.mjs';
import { npx } from './npx.mjs';
import { isRunning, root } from './prepare.mjs';
import { arrangeScripts } from './webScripts.mjs';

const BUILT = join(root, 'build');
export const folderOf = (name) => join(BUILT, name);

const SOURCES = [
  'App',
  'packages',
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
  /** The app for Android in a form that a test can run. Phones sign in to no address without https. */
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
  /** The yardstick of the measurements. */
  bare: { platform: 'web', env: { TESSARIN_ENTRY: 'bench/bare.tsx', TESSARIN_BASE_URL: '/bare' } },
};

function newest(path) {
  if (!existsSync(path)) return 0;
  const { mtimeMs } = statSync(path);
  if (!statSync(path).isDirectory()) return mtimeMs;
  const inside = readdirSync(path).filter((name) => name !== 'node_modules' && !/\.test\.tsx?$/.test(name));
  return Math.max(mtimeMs, ...inside.map((name) => newest(join(path, name))));
}

/** Another base path or other settings make another app from the same sources, so each build notes its variables. */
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

/** The bundler can't read the video client for browsers, which finds more of its own code beside itself. */
export const VIDEO_CLIENT = join(root, 'node_modules/@opentok/client/dist/js/opentok.min.js');

/** Folders of builds that were interrupted. */
function removeRemains() {
  for (const folder of existsSync(BUILT) ? readdirSync(BUILT) : []) {
    const [, id] = /^\w+\.(\d+)$/.exec(folder) ?? [];
    if (id && !isRunning(Number(id))) rmSync(join(BUILT, folder), { recursive: true, force: true });
  }
}

/** Replaces the earlier build. Another command may do so at the same moment. */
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

/**
 * Error reports can be read with the source maps. These show the whole source code, so they lie outside the folder that
 * members are served from.
 */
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
 * Rejects with what the bundler said when the build failed. What is up to date is not built again, but for a release, whose
 * settings may lie anywhere. Each build has a folder of its own until it is complete, so that half a build never counts as
 * one, and two commands can build at once.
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
      arrangeScripts(unfinished);
      // The simulated phone shows the app as phones do.
      if (!env) addEarlyPage(unfinished);
      moveSourceMaps(unfinished, name);
      copyFileSync(VIDEO_CLIENT, join(unfinished, 'opentok.min.js'));
      if (name === 'release') await compress(unfinished);
    }
    rmSync(note, { force: true });
    putInPlace(unfinished, place);
    writeFileSync(note, variables);
    // What was saved since the start may be missing from this build, which then counts as older.
    utimesSync(note, started, started);
  } finally {
    rmSync(unfinished, { recursive: true, force: true });
  }
}
