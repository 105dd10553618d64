const { existsSync } = require('node:fs');
const { resolve } = require('node:path');

const { TESSARIN_SETTINGS } = process.env;

/**
 * The settings that this build uses. A deployment names its own file. By default, all commands use the sandbox, so that
 * no test ever reaches the real services.
 */
const settingsFile = resolve(__dirname, '..', TESSARIN_SETTINGS || 'App/Config/settings.sandbox.ts');
if (!existsSync(settingsFile)) {
  throw new Error(`TESSARIN_SETTINGS is "${TESSARIN_SETTINGS}", but this file doesn't exist.`);
}

module.exports = { settingsFile };
