const { existsSync } = require('node:fs');
const { resolve } = require('node:path');

const { TESSARIN_SETTINGS } = process.env;

/**
 * The settings that this build uses. A deployment names its own file; without that every command works with the sandbox,
 * so that no test ever reaches the real services.
 */
const settingsFile = resolve(__dirname, '..', TESSARIN_SETTINGS || 'App/Config/settings.sandbox.ts');
if (!existsSync(settingsFile)) {
  throw new Error(`TESSARIN_SETTINGS is "${TESSARIN_SETTINGS}", and there is no such file.`);
}

module.exports = { settingsFile };
