// Builds the app: for the browser, for the simulated phone (a browser that plays one), for Android and iOS.
import { copyFileSync, existsSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { npx } from './npx.mjs';
import { root } from './prepare.mjs';
import { arrangeScripts } from './webScripts.mjs';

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
  'scripts/settings.cjs',
  'scripts/webScripts.mjs',
];

const BUILDS = {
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
  const built = join(root, 'build', name, 'metadata.json');
  return (
    existsSync(built) && statSync(built).mtimeMs > Math.max(...SOURCES.map((source) => newest(join(root, source))))
  );
};

/** The bundler can't read the video client for browsers, which finds more of its own code beside itself. */
const addVideoClient = (folder) =>
  copyFileSync(join(root, 'node_modules/@opentok/client/dist/js/opentok.min.js'), join(folder, 'opentok.min.js'));

/** Rejects with what the bundler said when the build failed. What is up to date is not built again. */
export async function build(name) {
  if (isFresh(name)) return;
  const { platform, env, options = [] } = BUILDS[name];
  const isWebApp = platform === 'web' && !env?.TESSARIN_ENTRY;
  // Built beside its place and moved there when it is complete: a build that failed leaves nothing that looks finished,
  // and two commands at once don't disturb each other.
  const place = join(root, 'build', name);
  const unfinished = `${place}.${process.pid}`;
  const args = ['expo', 'export', '--platform', platform, '--output-dir', unfinished, ...options];
  if (isWebApp) args.push('--source-maps');
  try {
    await npx(args, { ...env, CI: '1', EXPO_NO_TELEMETRY: '1' });
    if (isWebApp) {
      arrangeScripts(unfinished);
      addVideoClient(unfinished);
    }
    rmSync(place, { recursive: true, force: true });
    renameSync(unfinished, place);
  } finally {
    rmSync(unfinished, { recursive: true, force: true });
  }
}
