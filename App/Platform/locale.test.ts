import { locale } from './locale.web';

declare const setTimeZone: (zone: string) => void;

test.each([
  ['America/Toronto', ['fr-FR', 'fr-CA'], 'CA'],
  // French versions of Firefox.
  ['America/Toronto', ['fr', 'fr-FR', 'en-US', 'en'], 'US'],
  ['America/St_Johns', ['en-GB'], undefined],
  ['Europe/Paris', ['fr-FR', 'fr'], 'FR'],
  ['Atlantic/Azores', ['pt-PT'], 'PT'],
])('in %s, a browser with the languages %j is in the country %s', (zone, languages, country) => {
  setTimeZone(zone);
  jest.spyOn(navigator, 'languages', 'get').mockReturnValue(languages);
  expect(locale.preferred().find(({ countryCode }) => countryCode)?.countryCode).toBe(country);
});
