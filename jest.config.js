const browserPreset = require('jest-expo/web/jest-preset.js');

// Most members live in this time zone. Tests about other zones call setTimeZone.
process.env.TZ = process.env.ZONE ?? 'America/Toronto';

const shared = {
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/build/'],
  modulePathIgnorePatterns: ['<rootDir>/build/'],
};
const settings = {
  '^deployment-settings$': '<rootDir>/App/Config/settings.sandbox.ts',
  '^\\./builtIn$': '<rootDir>/scripts/jest/texts.js',
};

// Most tests use the files of the simulated phone: x.sim.ts before x.web.ts before x.ts.
const { watchPlugins, ...simulatedPhone } = {
  ...browserPreset,
  ...shared,
  // Jest can't read this package untranslated, because it is a module.
  transformIgnorePatterns: browserPreset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', '(?!(marked|'),
  ),
  haste: { ...browserPreset.haste, defaultPlatform: 'sim', platforms: ['sim', 'web'] },
  moduleNameMapper: { '^react-native$': 'react-native-web', ...settings, ...browserPreset.moduleNameMapper },
  testEnvironment: '<rootDir>/scripts/jest/environment.js',
  setupFiles: ['<rootDir>/scripts/device/engine.js', ...browserPreset.setupFiles],
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: [...shared.testPathIgnorePatterns, '\\.phone\\.test\\.'],
};

/** x.phone.test.tsx runs with the files of real phones (x.android.ts before x.ts) and with mocks of native modules. */
function phone(platform) {
  const { watchPlugins, ...preset } = require(`jest-expo/${platform}/jest-preset.js`);
  return {
    ...preset,
    ...shared,
    transform: {
      ...preset.transform,
      // For the engine that phones have. For older ones, named groups of regular expressions would be translated, too.
      '\\.[jt]sx?$': ['babel-jest', { caller: { name: 'metro', bundler: 'metro', platform, engine: 'hermes' } }],
    },
    moduleNameMapper: { ...settings, ...preset.moduleNameMapper },
    testEnvironment: '<rootDir>/scripts/jest/phoneEnvironment.js',
    setupFiles: [
      '<rootDir>/scripts/device/engine.js',
      '<rootDir>/scripts/jest/phone.js',
      ...preset.setupFiles,
      'react-native-gesture-handler/jestSetup',
    ],
    testMatch: ['**/*.phone.test.ts', '**/*.phone.test.tsx'],
    // These packages also contain code for phones that Node can't read untranslated.
    transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
      pattern.replace('(?!(', '(?!(marked|react-redux|@reduxjs|immer|'),
    ),
  };
}

module.exports = {
  projects: [simulatedPhone, phone('ios'), phone('android')],
  // `npm test` builds bundles at the same time, which slows the tests down.
  testTimeout: 20_000,
};
