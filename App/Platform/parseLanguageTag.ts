import type { Locale } from './locale.types';

const TAG = /^([a-z]+)(?:[-_][a-z]{4})?(?:[-_]([a-z]{2}|\d{3})\b)?/i;

/**
 * "fr-CA" to language "fr" and country "CA"; what the tag does not name is empty. Browsers also hand out tags that break
 * the standard, such as "en-US@posix", and the app must start with those too.
 */
export function parseLanguageTag(tag: string): Locale {
  const [, language = '', country = ''] = TAG.exec(tag) ?? [];
  return { languageCode: language.toLowerCase(), countryCode: country.toUpperCase() };
}
