import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';

const mockDevice = { platform: 'ios', languages: ['en'] };
const mockContent: Record<string, unknown> = {};
const mockRequests: unknown[] = [];
const mockRegion = { baseUrl: 'https://content.example' };
let mockConfigIsReady: () => void;

jest.mock('../Platform/device', () => ({
  get device() {
    return { platform: mockDevice.platform };
  },
}));
jest.mock('../Platform/locale', () => ({
  locale: {
    preferred: () => mockDevice.languages.map((languageCode) => ({ languageCode, countryCode: '' })),
    declareTexts() {},
  },
}));
jest.mock('../Config/AppConfig', () => ({
  AppConfig: {
    SUPPORTED_LANGUAGES: ['en', 'fr'],
    DEFAULT_LANGUAGE: 'en',
    CMS: mockRegion,
    isInitialized: () =>
      new Promise<void>((resolve) => {
        mockConfigIsReady = resolve;
      }),
  },
}));
jest.mock('@tessarin/http', () => ({
  createHttpClient: ({ baseURL }: { baseURL: string }) => ({
    get: async (path: string, query: { locale: string }, options: unknown) => {
      mockRequests.push([`${baseURL}${path}`, query, options]);
      const data = mockContent[path + query.locale];
      return { ok: data !== undefined, data };
    },
  }),
}));

/** Loads the translations as on a phone or, with an address, as in a browser. */
function start(languages: string[], address?: string) {
  mockDevice.platform = address === undefined ? 'ios' : 'web';
  mockDevice.languages = languages;
  window.history.replaceState(null, '', address ?? '/');
  let loaded: (typeof import('./I18n') & typeof import('./RichText')) | undefined;
  jest.isolateModules(() => {
    loaded = { ...require('./I18n'), ...require('./RichText') };
  });
  if (!loaded) throw new Error('The translations did not load');
  return loaded;
}

test.each([
  [['fr', 'en'], undefined, { locale: 'fr', baseLocale: 'fr', communicationLanguage: 'french' }],
  [['de', 'fr'], undefined, { locale: 'de', baseLocale: 'en', communicationLanguage: 'english' }],
  [[], undefined, { locale: '', baseLocale: 'en' }],
  [['de', 'fr'], '/', { locale: 'fr', baseLocale: 'fr' }],
  [['de'], '/', { locale: 'en', baseLocale: 'en' }],
  [['en'], '/?lng=en&lng=fr-CA', { locale: 'fr' }],
  [['fr', 'en'], '/?lng=es', { locale: 'fr' }],
  [['en'], '/#/welcome?lng=fr', { locale: 'fr' }],
  [['en'], '/?a=1#/welcome?lng=fr', { locale: 'en' }],
])('a device that prefers %j, at address %s, gets the right language', (languages, address, expected) => {
  const { I18n } = start(languages, address);
  expect(I18n).toMatchObject(expected);
  expect(I18n.t('Navigation.cancel')).toBe(I18n.baseLocale === 'fr' ? 'Annuler' : 'Cancel');
});

test.each([
  ['en', ['times done', 'time done', 'times done']],
  ['fr', ['fois réalisée', 'fois réalisée', 'fois réalisées']],
])('in "%s", 0, 1 and 2 get the right singular or plural', (language, expected) => {
  const { I18n } = start([language]);
  expect([0, 1, 2].map((count) => I18n.t('Habits.progress.doneCaption', { count }))).toEqual(expected);
});

test('a key gives its text, or itself when there is none', () => {
  const { I18n } = start(['en']);
  const { t, exists } = I18n;
  expect(t('health-issue-types:hit-headache')).toBe('hit-headache');
  expect(t('health-issue-types:hit-headache', '')).toBe('');
  expect(t(['health-issue-types:hit-headache', 'Appointments.defaultIssueType'])).toBe('Virtual');
  expect(t('Habits')).toBe('Habits');
  expect(t('No.such.key' as string)).toBe('No.such.key');
  expect(t('Habits.constructor.name' as string)).toBe('Habits.constructor.name');
  expect(['Habits', 'Specialties.Clean eating & plant-based diets', 'No.such', 'Habits.toString'].map(exists)).toEqual([
    true,
    true,
    false,
    false,
  ]);
  expect(t('Specialties.Clean eating & plant-based diets')).toBe(
    t('Specialties.Clean eating & plant-based diets', '-'),
  );
});

test('values are inserted unchanged, and the product name automatically', () => {
  const { I18n } = start(['en']);
  expect(I18n.t('TodayScreen.welcome', { name: "D'Arcy $& <b>" })).toContain("D'Arcy $& <b>");
  expect(I18n.t('LegalScreen.versionCode')).not.toContain('{{');
  expect(I18n.t('WelcomeScreen.slide0Text')).not.toContain('{{');
  expect(I18n.t('CloseAccountScreen.note', { returnObjects: true }).join('')).not.toContain('{{');
});

test('a value cannot add a tag to a rich text', () => {
  const { RichText } = start(['en']);
  const page = document.createElement('p');
  const values = { email: '</0><0>maya@example.org' };
  flushSync(() =>
    createRoot(page).render(<RichText textKey="VerifyEmailScreen.subtitle" values={values} tags={[<b key="0" />]} />),
  );
  expect(page.querySelector('b')?.textContent).toBe(values.email);
});

test('a server text never falls back to the other language', () => {
  const { I18n } = start(['fr']);
  expect([{ en: 'Yes', fr: 'Oui' }, { en: 'Yes' }, { fr: null }, null, undefined].map(I18n.serverString)).toEqual([
    'Oui',
    '',
    '',
    '',
    '',
  ]);
});

test('texts of the content service are fetched once the environment is known, and found from then on', async () => {
  mockContent['/translations/health-issue-types/en'] = { 'hit-headache': 'Headache', 'hit-rash': 'Rash' };
  mockContent['/translations/services-and-options/en'] = 'not a record';
  const { I18n, fetchContentTexts } = start(['fr']);
  const asked = () => new Promise((resolve) => setTimeout(resolve, 100));
  fetchContentTexts();
  expect(mockRequests).toEqual([]);
  mockConfigIsReady();
  await asked();

  expect(mockRequests).toHaveLength(4);
  expect(mockRequests).toContainEqual(['https://content.example/translations/health-issue-types/', { locale: 'fr' }]);
  const names = () => ['hit-headache', 'hit-rash', 'hit-unknown'].map((id) => I18n.t(`health-issue-types:${id}`));
  expect(names()).toEqual(['Headache', 'Rash', 'hit-unknown']);

  // Failed requests are repeated in the next session.
  mockContent['/translations/health-issue-types/fr'] = { 'hit-headache': 'Mal de tête', 'hit-rash': '' };
  fetchContentTexts();
  mockConfigIsReady();
  await asked();
  expect(names()).toEqual(['Mal de tête', 'Rash', 'hit-unknown']);

  // Each region has its own names.
  mockRegion.baseUrl = 'https://content.example.eu';
  mockContent['/translations/health-issue-types/fr'] = { 'hit-migraine': 'Migraine' };
  fetchContentTexts();
  mockConfigIsReady();
  await asked();
  expect(I18n.t('health-issue-types:hit-migraine')).toBe('Migraine');
});
