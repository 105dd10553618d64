const preset = require('jest-expo/web/jest-preset.js');

// The tests run as the simulated phone does: x.sim.ts before x.web.ts before x.ts.
module.exports = {
  ...preset,
  haste: { ...preset.haste, defaultPlatform: 'sim', platforms: ['sim', 'web'] },
  moduleNameMapper: {
    '^react-native$': 'react-native-web',
    '^deployment-settings$': '<rootDir>/App/Config/settings.sandbox.ts',
    ...preset.moduleNameMapper,
  },
  testEnvironment: '<rootDir>/jest.environment.js',
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/build/'],
  modulePathIgnorePatterns: ['<rootDir>/build/'],
  // Bundles are built at the same time.
  testTimeout: 20_000,
  watchPlugins: [],
};
