// Builds the app for browsers with the settings of a deployment. The README says what to do with the result.
import { existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { build } from './build.mjs';
import { npx } from './npx.mjs';
import { checkNode, installPackages, root, stop } from './prepare.mjs';

checkNode();
process.env.TESSARIN_SETTINGS ||= 'App/Config/settings.ts';
const { TESSARIN_SETTINGS: settings } = process.env;
if (!existsSync(resolve(root, settings))) {
  stop(
    `There is no ${settings}. Copy App/Config/settings.sandbox.ts there, and fill in the settings of your deployment.`,
  );
}
installPackages();
try {
  // The bundler ignores types, so without this check members would be the first to notice a missing setting.
  const options = '--noEmit --strict --skipLibCheck --target esnext --module esnext --moduleResolution bundler';
  await npx(['tsc', ...options.split(' '), '--types', 'node', settings]);
} catch (error) {
  stop(
    `Settings are missing, unknown or of the wrong kind. App/Config/settings.types.ts explains them.\n\n${error.message}`,
  );
}
console.log('Building the app …');
try {
  await build('release');
} catch (error) {
  stop(`The app could not be built.\n\n${error.message}`);
}
console.log(
  'The app is in build/release. The source maps, which members must not get, are in build/source-maps/release.',
);
