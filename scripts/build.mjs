// Builds the app: for the browser, for the simulated phone (a browser that plays one), for Android and iOS.
import { copyFileSync, existsSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';
import { join } from 'node:path';
import { npx } from './npx.mjs';
import { isRunning, root } from './prepare.mjs';
import { arrangeScripts } from './webScripts.mjs';

const BUILT = join(root, 'build');
const METADATA = 'metadata.json';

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
  'scripts/webScripts.mjs',
];

export const BUILDS = {
  web: { platform: 'web' },
  phone: { platform: 'web', env: { TESSARIN_DEVICE: 'simulated-phone', TESSARIN_BASE_URL: '/phone/app' } },
  android: { platform: 'android' },
  ios: { platform: 'ios' },
  /** The page that shows the kit. */
  kit: {
    platform: 'web',
    env: { TESSARIN_DEVICE: 'kit', TESSARIN_ENTRY: 'kit/main.tsx', TESSARIN_BASE_URL: '/kit' },
  },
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

const isFresh = (name) => {
  const built = join(BUILT, name, METADATA);
  return (
    existsSync(built) && statSync(built).mtimeMs > Math.max(...SOURCES.map((source) => newest(join(root, source))))
  );
};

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
 * Rejects with what the bundler said when the build failed. What is up to date is not built again. Each build has a folder
 * of its own until it is complete, so that half a build never counts as one, and two commands can build at once.
 */
export async function build(name) {
  if (isFresh(name)) return;
  removeRemains();
  const { platform, env } = BUILDS[name];
  const isWebApp = platform === 'web' && !env?.TESSARIN_ENTRY;
  const unfinished = join(BUILT, `${name}.${process.pid}`);
  const started = new Date();
  const args = ['expo', 'export', '--platform', platform, '--output-dir', unfinished];
  if (isWebApp) args.push('--source-maps');
  try {
    await npx(args, { ...env, CI: '1', EXPO_NO_TELEMETRY: '1' });
    if (isWebApp) {
      arrangeScripts(unfinished);
      copyFileSync(VIDEO_CLIENT, join(unfinished, 'opentok.min.js'));
    }
    // What was saved since the start may be missing from this build, which then counts as older.
    utimesSync(join(unfinished, METADATA), started, started);
    putInPlace(unfinished, join(BUILT, name));
  } finally {
    rmSync(unfinished, { recursive: true, force: true });
  }
}
