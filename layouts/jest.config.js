const { dirname } = require('node:path');
const [, ios, android] = require('../jest.config').projects;

/** For a closer look: `PHONE='{"width":320,"language":"fr","fontScale":1.5}' npm test layouts`. */
const changes = JSON.parse(process.env.PHONE ?? '{}');

/** The app's screens on one phone. Between them, the phones show each platform, language and extreme size. */
const on = (project, name, phone) => ({
  ...project,
  displayName: name,
  rootDir: dirname(__dirname),
  globals: { phone: { ...phone, ...changes, name } },
  testEnvironment: '<rootDir>/layouts/environment.js',
  setupFiles: [...project.setupFiles, '<rootDir>/layouts/setup.js'],
  transform: {
    // Tells where the file of a font is. The preset only does so for pictures.
    '\\.ttf$': '@react-native/jest-preset/jest/assetFileTransformer.js',
    '\\.png$': '<rootDir>/layouts/pictures.js',
    ...project.transform,
  },
  testMatch: ['<rootDir>/layouts/*.layout.ts'],
});

module.exports = {
  rootDir: dirname(__dirname),
  projects: [
    on(ios, 'iPhone', { width: 390, height: 844, top: 47, bottom: 34, language: 'en' }),
    on(android, 'Android', { width: 320, height: 568, top: 24, bottom: 48, language: 'fr' }),
  ],
};
