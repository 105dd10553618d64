// Who may import whom. Types may be imported from above; code may not.
const code = { dependencyTypesNot: ['type-only'] };
const feature = '(Messaging|Intake|VideoCall|Booking|Home|Account|Habits|Activity|Challenges|Wellness)';
const room = `(Session|Onboarding|${feature.slice(1)}`;
const tables = '^App/(Store/(rootReducer|root|store|persistence)|Navigation/(RootStack|RootContainer|index))\\.tsx?$';

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    { name: 'no-circles', severity: 'error', from: {}, to: { circular: true, viaOnly: code } },
    {
      name: 'packages-know-nothing-of-the-app',
      severity: 'error',
      from: { path: '^packages/' },
      to: { path: '^(App|sandbox|e2e)/' },
    },
    {
      name: 'pages-beside-the-app-stay-beside-it',
      severity: 'error',
      from: { path: '^(App|packages)/' },
      to: { path: '^(kit|bench|sandbox|e2e)/' },
    },
    {
      name: 'ground-floor',
      comment: 'The device, the configuration and the texts stand on their own.',
      severity: 'error',
      from: { path: '^App/(Platform|Config|I18n)/' },
      to: { path: '^App/', pathNot: '^App/(Platform|Config|I18n)/', ...code },
    },
    {
      name: 'first-floor',
      comment: 'What every feature shares knows no feature.',
      severity: 'error',
      from: { path: '^App/(Core|Themes|Components|Services)/' },
      to: { path: [`^App/${room}/`, tables], ...code },
    },
    {
      name: 'only-the-top-names-the-tables',
      severity: 'error',
      from: { path: `^App/${room}/` },
      to: { path: tables, ...code },
    },
    {
      name: 'state-is-pure',
      comment: 'Slices call no service and draw no screen.',
      severity: 'error',
      from: { path: `^App/${room}/state/`, pathNot: '\\.test\\.' },
      to: { path: `^App/(Services|Components|${room}/routines)/`, ...code },
    },
    {
      name: 'one-list-of-features',
      comment: 'Behind the tabs nothing is known by name: the store lets in whatever the list holds.',
      severity: 'error',
      from: { path: '^App/', pathNot: '^App/Store/(store|testing)\\.ts$' },
      to: { path: '^App/features\\.ts$' },
    },
    {
      name: 'one-door-for-each-feature',
      severity: 'error',
      from: { pathNot: '^App/features\\.ts$|\\.test\\.' },
      to: { path: `^App/${feature}/feature\\.ts$` },
    },
    {
      name: 'features-have-insides',
      comment: 'Of another feature, its state/ and what stands directly in its folder may be used.',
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
