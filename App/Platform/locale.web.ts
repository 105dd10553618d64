import type { DeviceLocale, Locale } from './locale.types';
import { parseLanguageTag } from './parseLanguageTag';

/** From Newfoundland westwards. The name of the time zone would tell, too, but delays the first page. */
const isInAmericas = () => new Date().getTimezoneOffset() >= 150;

/**
 * Browsers that have no Canadian variant of a language name another country: "en-GB" or "fr-FR". Canadians would start
 * in the European region, which doesn't know their accounts. So in the Americas, only Canada and the US count.
 */
function localeOf(tag: string): Locale {
  const { languageCode, countryCode } = parseLanguageTag(tag);
  const isCredible = countryCode === 'CA' || countryCode === 'US' || !isInAmericas();
  return { languageCode, countryCode: isCredible ? countryCode : '' };
}

export const locale: DeviceLocale = {
  preferred: () => navigator.languages.map(localeOf),
  onChange: () => () => {},
  declareTexts(languageCode) {
    document.documentElement.lang = languageCode;
  },
};
