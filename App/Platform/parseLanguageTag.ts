import type { Locale } from './locale.types';

/** "fr-CA" to language "fr" and country "CA"; the country is empty when the tag names none. */
export function parseLanguageTag(tag: string): Locale {
  const { language, region } = new Intl.Locale(tag);
  return { languageCode: language, countryCode: region ?? '' };
}
