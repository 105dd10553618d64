import { AppConfig } from '../Config/AppConfig';
import {
  appendQueryParams,
  cmsArticleUrl,
  cmsBioUrl,
  cmsConsultUrl,
  cobrandAssetUrl,
  consentUrl,
  deleteQueryParams,
  guardianConsentUrl,
  setQueryParams,
  supportEmailUrl,
} from './UrlBuilders';

jest.mock('../Platform/device', () => ({ device: { platform: 'ios', getReadableVersion: () => '1.0.0.1' } }));
jest.mock('../Platform/locale', () => ({
  locale: { preferred: () => [{ languageCode: 'en', countryCode: 'CA' }], declareTexts() {} },
}));

const PAGE = 'https://content.example/document/7';

test.each([
  ['a new key goes last', setQueryParams(`${PAGE}?b=1`, { a: 2 }), `${PAGE}?b=1&a=2`],
  [
    'a value replaces all values of its key',
    setQueryParams(`${PAGE}?a=1&b=2&a=3#top`, { a: 'x y' }),
    `${PAGE}?a=x%20y&b=2#top`,
  ],
  ['an empty value changes nothing', setQueryParams(`${PAGE}?a=1`, { a: '', b: null, c: false, d: 0 }), `${PAGE}?a=1`],
  [
    'a second value is added to the first',
    appendQueryParams(`${PAGE}?s=b`, { s: 'a', t: true }),
    `${PAGE}?s=b&s=a&t=true`,
  ],
  ['null is written as nothing', appendQueryParams(PAGE, { a: null }), `${PAGE}?a=`],
  ['keys that are whole numbers keep their place', appendQueryParams(`${PAGE}?b=1&7=2`), `${PAGE}?b=1&7=2`],
  ['the last parameter takes "?" along', deleteQueryParams(`${PAGE}?a=1&a=2#top`, 'a'), `${PAGE}#top`],
  [
    "the link's own parameters are encoded again",
    deleteQueryParams(`${PAGE}?a=x+y&b=é&c=100%&d=1=2`),
    `${PAGE}?a=x%20y&b=%C3%A9&c=100%25&d=1%3D2`,
  ],
  [
    'only the scheme and the host become lower case',
    setQueryParams('HTTPS://Me@Content.Example:8080/Doc'),
    'https://Me@content.example:8080/Doc',
  ],
  [
    'a mailbox keeps its capitals',
    setQueryParams('mailto:Care.Team@Example.org', { subject: 'A & B' }),
    'mailto:Care.Team@example.org?subject=A%20%26%20B',
  ],
])('%s', (_, link, expected) => {
  expect(link).toBe(expected);
});

test('a consent document shows whole names, whatever characters they contain', async () => {
  expect(guardianConsentUrl('Lee', 'Tremblay')).toBe(AppConfig.URLS.GUARDIAN_CONSENT.en);
  expect(consentUrl('fr')).toMatch(/\?v=$/);

  await AppConfig.changeEnvironment('PROD-EU');
  const link = guardianConsentUrl('Zoë', 'Lee & Sons', 'A#B', null);
  expect(link).toContain('?guardian_name=Zo%C3%AB%20Lee%20%26%20Sons&dependent_name=A%23B%20');
  expect(Object.fromEntries(new URL(link).searchParams)).toEqual({
    guardian_name: 'Zoë Lee & Sons',
    dependent_name: 'A#B ',
  });
  expect(consentUrl('en')).toMatch(/\?v=1\.0\.0\.1$/);
  await AppConfig.changeEnvironment('PROD-CA');
});

test('an id or a language from outside cannot open another page', () => {
  const { baseUrl, consultIds } = AppConfig.CMS;
  expect(cmsConsultUrl()).toBe(`${baseUrl}/scope-of-practice/${consultIds.mentalHealth}?locale=en&style=light`);
  expect(cmsBioUrl('p1', 'fr', 'dark', 42)).toBe(`${baseUrl}/profile/p1?locale=fr&style=dark&member_id=42`);
  expect(cmsBioUrl()).toBe(`${baseUrl}/profile/?locale=en&style=light`);
  const page = new URL(cmsArticleUrl('../admin?x=1#y', 'light', 'en&style=dark'));
  expect(page.pathname).toMatch(/\/document\/[^/]+$/);
  expect([...page.searchParams.keys()]).toEqual(['locale', 'style']);
  expect(new URL(cmsArticleUrl('..')).pathname).toMatch(/\/document\/$/);
  expect(new URL(cobrandAssetUrl('acme', 'light', '..')).pathname).toContain('/cobranding/images/acme/light/');
});

test('the support mail has a subject and a text if the deployment sets them', async () => {
  expect(supportEmailUrl('fr')).toBe(`mailto:${AppConfig.SUPPORT_EMAIL.fr}`);
  await AppConfig.overrideKey('SUPPORT_SUBJECT', { en: 'Help me', fr: 'À l’aide' });
  await AppConfig.overrideKey('SUPPORT_BODY', { en: 'Hi,\n', fr: '' });
  expect(supportEmailUrl('en')).toBe(`mailto:${AppConfig.SUPPORT_EMAIL.en}?subject=Help%20me&body=Hi%2C%0A`);
});
