// Everything that must hold, from the types to journeys in a real browser. A name runs that step alone: npm test types
import { build } from './build.mjs';
import { checkNative } from './native/check.mjs';
import { npx } from './npx.mjs';
import { checkNode, installPackages, prepareChromium, stop } from './prepare.mjs';

checkNode();
installPackages();
const wanted = process.argv.slice(2);
const chromium = wanted.length === 0 || wanted.includes('journeys') ? prepareChromium() : '';

const run = (command) => () => npx(command.split(' '), { CHROMIUM: chromium, FORCE_COLOR: '0' });

/** Journeys run in what was built, so that has to be what is written. */
async function runJourneys() {
  await Promise.all(['web', 'phone', 'kit'].map(build));
  return run('playwright test')();
}

/** The app for Android starts on a simulated device and signs a member in. */
async function runOnDevice() {
  await build('device');
  return run('tsx scripts/device/main.ts')();
}

const STAGES = [
  {
    types: run('tsc --noEmit'),
    'types-browser': run('tsc --noEmit -p tsconfig.sim.json'),
    lint: run('biome check --diagnostic-level=error'),
    imports: run('depcruise --config .dependency-cruiser.cjs index.ts App kit packages sandbox e2e'),
    unit: run('jest --silent'),
    native: checkNative,
    device: runOnDevice,
    ...Object.fromEntries(
      ['web', 'phone', 'kit', 'android', 'ios'].map((name) => [`bundle-${name}`, () => build(name)]),
    ),
  },
  { journeys: runJourneys },
];

const steps = STAGES.flatMap(Object.keys);
const unknown = wanted.find((name) => !steps.includes(name));
if (unknown) stop(`There is no step "${unknown}". These are: ${steps.join(', ')}`);

let passed = 0;
let failed = 0;

async function step(name, work) {
  const started = Date.now();
  try {
    const said = await work();
    passed += 1;
    console.log(`✓ ${name} (${Math.round((Date.now() - started) / 1000)} s)`);
    if (name === 'journeys') console.log(said.trim().split('\n').slice(-3).join('\n'));
  } catch (error) {
    failed += 1;
    console.log(`✗ ${name}\n\n${error.message.trim()}\n`);
  }
}

for (const stage of STAGES) {
  const chosen = Object.entries(stage).filter(([name]) => wanted.length === 0 || wanted.includes(name));
  await Promise.all(chosen.map(([name, work]) => step(name, work)));
  if (failed > 0) break;
}

console.log(`\nSteps: ${passed} passed, ${failed} failed`);
process.exit(failed > 0 ? 1 : 0);
