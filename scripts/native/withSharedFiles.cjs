const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/** Folders with files that the app opens in other apps: documents, and photos that a web page asks for. */
const PATHS = `<?xml version="1.0" encoding="utf-8"?>
<paths>
  <files-path name="files" path="." />
  <cache-path name="cache" path="." />
  <external-path name="external" path="." />
</paths>
`;

/**
 * Three packages share files under the same name, and Android uses the list of folders from only one of them. The app's
 * own list replaces all three, so it doesn't matter which one Android uses.
 */
module.exports = (config) =>
  withDangerousMod(config, [
    'android',
    (withPaths) => {
      const folder = join(withPaths.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      for (const name of ['file_paths', 'file_provider_paths']) writeFileSync(join(folder, `${name}.xml`), PATHS);
      return withPaths;
    },
  ]);
