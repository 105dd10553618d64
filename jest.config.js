const browserPreset = require('jest-expo/web/jest-preset.js');

// Where most members live. Tests of other places travel there.
process.env.TZ = 'America/Toronto';

const shared = {
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/build/'],
  modulePathIgnorePatterns: ['<rootDir>/build/'],
};
const settings = {
  '^deployment-settings$': '<rootDir>/App/Config/settings.sandbox.ts',
  '^\\./builtIn$': '<rootDir>/jest.texts.js',
};

// Most tests run as the simulated phone does: x.sim.ts before x.web.ts before x.ts.
const { watchPlugins, ...simulatedPhone } = {
  ...browserPreset,
  ...shared,
  haste: { ...browserPreset.haste, defaultPlatform: 'sim', platforms: ['sim', 'web'] },
  moduleNameMapper: { '^react-native$': 'react-native-web', ...settings, ...browserPreset.moduleNameMapper },
  testEnvironment: '<rootDir>/jest.environment.js',
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: [...shared.testPathIgnorePatterns, '\\.phone\\.test\\.'],
};

/** x.phone.test.tsx runs with the files of real phones, x.android.ts before x.ts, and stand-ins for the phone itself. */
function phone(platform) {
  const { watchPlugins, ...preset } = require(`jest-expo/${platform}/jest-preset.js`);
  return {
    ...preset,
    ...shared,
    moduleNameMapper: { ...settings, ...preset.moduleNameMapper },
    testEnvironment: '<rootDir>/jest.phoneEnvironment.js',
    setupFiles: ['<rootDir>/jest.phone.js', ...preset.setupFiles, 'react-native-gesture-handler/jestSetup'],
    testMatch: ['**/*.phone.test.ts', '**/*.phone.test.tsx'],
    // These too give phones code that Node does not read.
    transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
      pattern.replace('(?!(', '(?!(react-redux|@reduxjs|immer|'),
    ),
  };
}

module.exports = {
  projects: [simulatedPhone, phone('ios'), phone('android')],
  // Bundles are built at the same time.
  testTimeout: 20_000,
};
