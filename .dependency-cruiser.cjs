const { existsSync, readdirSync } = require('node:fs');
const { join } = require('node:path');

// Which folders may import which. Imports of types are exempt from most rules.
const code = { dependencyTypesNot: ['type-only'] };
const app = join(__dirname, 'App');
// The one in Store/ says what a feature is.
const features = readdirSync(app).filter((name) => name !== 'Store' && existsSync(join(app, name, 'feature.ts')));
const feature = `(${features.join('|')})`;
const area = `(Session|Onboarding|${features.join('|')})`;
const rootFiles =
  '^App/(Store/(rootReducer|root|store|persistence)|Navigation/(RootStack|RootContainer|index))\\.tsx?$';

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    { name: 'no-circular-imports', severity: 'error', from: {}, to: { circular: true, viaOnly: code } },
    {
      name: 'no-circles-between-folders',
      comment: 'Types may form circles, but only within a folder.',
      severity: 'error',
      from: { path: '^App/([^/]+)/' },
      to: { circular: true, via: { pathNot: '^App/$1/' } },
    },
    {
      name: 'packages-import-nothing-from-the-app',
      severity: 'error',
      from: { path: '^packages/' },
      to: { path: '^(App|sandbox|e2e)/' },
    },
    {
      name: 'app-imports-no-tools-or-tests',
      severity: 'error',
      from: { path: '^(App|packages)/' },
      to: { path: '^(kit|bench|sandbox|e2e|layouts)/' },
    },
    {
      name: 'base-folders-import-only-each-other',
      comment: 'Platform, Config and I18n import nothing from the rest of the app.',
      severity: 'error',
      from: { path: '^App/(Platform|Config|I18n)/' },
      to: { path: '^App/', pathNot: '^App/(Platform|Config|I18n)/', ...code },
    },
    {
      name: 'shared-folders-import-no-feature',
      comment: 'Every feature uses these folders, so they must not depend on one.',
      severity: 'error',
      from: { path: '^App/(Core|Themes|Components|Services)/' },
      to: { path: [`^App/${area}/`, rootFiles], ...code },
    },
    {
      name: 'features-do-not-import-the-root-store-or-navigation',
      severity: 'error',
      from: { path: `^App/${area}/` },
      to: { path: rootFiles, ...code },
    },
    {
      name: 'state-without-side-effects',
      comment: 'Slices neither call services nor use components.',
      severity: 'error',
      from: { path: `^App/${area}/state/`, pathNot: '\\.test\\.' },
      to: { path: `^App/(Services|Components|${area}/routines)/`, ...code },
    },
    {
      name: 'only-the-store-imports-the-list-of-features',
      comment: 'The store adds all features from this list. No other file needs to know them by name.',
      severity: 'error',
      from: { path: '^App/', pathNot: '^App/Store/(store|testing)\\.ts$' },
      to: { path: '^App/features\\.ts$' },
    },
    {
      name: 'only-the-list-imports-feature-files',
      severity: 'error',
      from: { pathNot: '^App/features\\.ts$|\\.test\\.' },
      to: { path: `^App/${feature}/feature\\.ts$` },
    },
    {
      name: 'no-imports-from-inside-another-feature',
      comment: 'Other features may only use its state/ and the files directly in its folder.',
      severity: 'error',
      from: { path: '^App/([^/]+)/', pathNot: '\\.test\\.' },
      to: { path: `^App/${feature}/(?!state/)[^/]+/`, pathNot: '^App/$1/', ...code },
    },
    {
      name: 'devices-only-through-the-platform',
      comment: 'Screens and routines never import a device or vendor package.',
      severity: 'error',
      from: { path: '^App/', pathNot: '^App/Platform/' },
      to: {
        path: 'node_modules/(@sentry|@snowplow|@stripe|@opentok|opentok-react-native|@react-native-async-storage|@react-native-community/(?!datetimepicker)|expo-(?!font)|react-native-(branch|device-info|google-cast))',
        ...code,
      },
    },
    {
      name: 'no-tests-in-the-product',
      severity: 'error',
      from: { pathNot: '\\.test\\.' },
      to: { path: '\\.test\\.' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    exclude: { path: '(^|/)(build|node_modules/\\.cache)/' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    moduleSystems: ['es6', 'cjs'],
  },
};
