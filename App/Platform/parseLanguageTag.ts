import type { Locale } from './locale.types';

const TAG = /^([a-z]+)(?:[-_][a-z]{4})?(?:[-_]([a-z]{2}|\d{3})\b)?/i;

/**
 * Splits "fr-CA" into the language "fr" and the country "CA"; missing parts are empty. Some browsers use invalid tags,
 * such as "en-US@posix", and the app must still start.
 */
export function parseLanguageTag(tag: string): Locale {
  const [, language = '', country = ''] = TAG.exec(tag) ?? [];
  return { languageCode: language.toLowerCase(), countryCode: country.toUpperCase() };
}
