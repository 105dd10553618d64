// Checks everything, from the types to journeys in a real browser. `npm test unit` runs one step, and
// `npm test unit App/Booking` only its tests in that folder.
import { build } from './build.mjs';
import { checkNative } from './native/check.mjs';
import { npx } from './npx.mjs';
import { checkNode, installPackages, prepareChromium, stop } from './prepare.mjs';
import { createProgress } from './progress.mjs';

const NEWEST_NODE = 'node@26';

const progress = createProgress();
let chromium = '';

const run = (name, command, ...rest) =>
  npx([...command.split(' '), ...rest], { CHROMIUM: chromium, FORCE_COLOR: '0' }, progress.listenTo(name));

// --reporters must not come last, because Jest would read the paths after it as more reporters.
const UNIT_TESTS = 'jest --reporters=./scripts/reportUnits.cjs --silent';

async function runJourneys(name, chosen, ...options) {
  // The journeys use the built app, which must be up to date.
  await Promise.all(['web', 'phone', 'kit'].map((bundle) => build(bundle)));
  return run(name, 'playwright test --reporter=./scripts/reportJourneys.mjs', ...options, ...chosen);
}

const STAGES = [
  {
    types: (name) => run(name, 'tsc --noEmit'),
    'types-browser': (name) => run(name, 'tsc --noEmit -p tsconfig.sim.json'),
    lint: (name) => run(name, 'biome check --error-on-warnings'),
    imports: (name) =>
      run(name, 'depcruise --config .dependency-cruiser.cjs index.ts App kit packages sandbox e2e layouts'),
    unit: (name, chosen) => run(name, UNIT_TESTS, ...chosen),
    /** Lays out all screens as phones do, and draws them in build/layouts. */
    layouts: (name, chosen) =>
      run(name, 'jest --config layouts/jest.config.js --reporters=./scripts/reportUnits.cjs --silent', ...chosen),
    native: checkNative,
    /** Starts the app for Android on a simulated device and signs a member in. */
    async device(name) {
      await build('device');
      return run(name, 'tsx scripts/device/main.ts');
    },
    ...Object.fromEntries(
      ['web', 'phone', 'kit', 'android', 'ios'].map((bundle) => [`bundle-${bundle}`, () => build(bundle)]),
    ),
  },
  { journeys: (name, chosen) => runJourneys(name, chosen) },
  { 'journeys-twice': (name, chosen) => runJourneys(name, chosen, '--config=e2e/twice.config.ts') },
  {
    // A new version of Node can change the results, for example with new rules for time zones.
    'unit-newest-node': (name, chosen) => run(name, `--yes --package=${NEWEST_NODE} -- ${UNIT_TESTS}`, ...chosen),
  },
];

const steps = STAGES.flatMap(Object.keys);
/** They take long and seldom find anything, so only continuous integration runs them each time. */
const RARELY_NEEDED = ['journeys-twice', 'unit-newest-node'];
const GROUPS = {
  /** For each commit. Takes less than a minute. */
  quick: ['types', 'types-browser', 'lint', 'imports'],
  all: steps,
};

const given = process.argv.slice(2);
const named = given.filter((word) => steps.includes(word) || word in GROUPS);
// Other words are passed on to the chosen step.
const chosen = given.filter((word) => !named.includes(word));
if (chosen.length > 0 && (named.length !== 1 || named[0] in GROUPS)) {
  stop(`There is no step "${chosen[0]}". The steps are: ${[...steps, ...Object.keys(GROUPS)].join(', ')}`);
}
const wanted =
  named.length === 0
    ? steps.filter((name) => !RARELY_NEEDED.includes(name))
    : named.flatMap((name) => GROUPS[name] ?? [name]);

checkNode();
installPackages();
// After a release, the terminal may still name the settings of real services, which tests must never reach.
delete process.env.TESSARIN_SETTINGS;
if (wanted.some((name) => name.startsWith('journeys'))) chromium = prepareChromium();

let passed = 0;
let failed = 0;

async function runStep(name, work) {
  progress.begin(name);
  try {
    await work(name, chosen);
    passed += 1;
    progress.end(name, '✓');
  } catch (error) {
    failed += 1;
    progress.end(name, '✗', { output: error.message.trim(), again: [name, ...chosen].join(' ') });
  }
}

for (const stage of STAGES) {
  const now = Object.entries(stage).filter(([name]) => wanted.includes(name));
  if (failed > 0) for (const [name] of now) console.log(`– ${name}: not run, since an earlier step failed`);
  else await Promise.all(now.map(([name, work]) => runStep(name, work)));
}

console.log(`\nSteps: ${passed} passed, ${failed} failed`);
process.exit(failed > 0 ? 1 : 0);
