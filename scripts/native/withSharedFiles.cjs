const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/** Where the files are that the app opens in another one: documents, and photos that a web page asks for. */
const PATHS = `<?xml version="1.0" encoding="utf-8"?>
<paths>
  <files-path name="files" path="." />
  <cache-path name="cache" path="." />
  <external-path name="external" path="." />
</paths>
`;

/**
 * Three packages share files under the same name, and Android asks only one of them, which knows no other's folders. The
 * app's own lists replace those of the packages, so it doesn't matter which one Android asks.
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
