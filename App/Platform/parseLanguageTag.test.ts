import { parseLanguageTag } from './parseLanguageTag';

test.each([
  ['fr-CA', 'fr', 'CA'],
  ['en', 'en', ''],
  ['zh-Hant-TW', 'zh', 'TW'],
  ['en-US@posix', 'en', 'US'],
  ['', '', ''],
])('%s gives the language and the country', (tag, languageCode, countryCode) => {
  expect(parseLanguageTag(tag)).toEqual({ languageCode, countryCode });
});
