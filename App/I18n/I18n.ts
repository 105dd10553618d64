import { createHttpClient } from '@tessarin/http';
import { isRecord } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { mergeWithBase } from '../Config/merge';
import { device } from '../Platform/device';
import { idle } from '../Platform/idle';
import { locale as deviceLocale } from '../Platform/locale';
import { builtIn } from './builtIn';
import { createTranslator, type Namespaces, type TextGroup } from './translator';

export type Language = keyof typeof builtIn;

const { SUPPORTED_LANGUAGES, DEFAULT_LANGUAGE } = AppConfig;
const isSupported = (code: string): code is Language =>
  SUPPORTED_LANGUAGES.includes(code) && Object.hasOwn(builtIn, code);

/** The language that a link asks for with "lng", in the query or after a "?" in the fragment. The last one counts. */
function languageOfAddress(): string {
  const { search, hash } = globalThis.location;
  return new URLSearchParams(search || hash.replace(/^[^?]*/, '')).getAll('lng').at(-1) ?? '';
}

/** Phones have one language for all apps. Browsers have a list, of which we take the first that the app speaks. */
const preferred = deviceLocale.preferred().map(({ languageCode }) => languageCode);
const code =
  device.platform === 'web'
    ? [languageOfAddress(), ...preferred].map((language) => language.slice(0, 2)).find(isSupported)
    : (preferred[0] ?? '');

const fallback: Language = isSupported(DEFAULT_LANGUAGE) ? DEFAULT_LANGUAGE : 'en';
const baseLocale: Language = code !== undefined && isSupported(code) ? code : fallback;

const texts: Record<string, Namespaces> = Object.fromEntries(
  SUPPORTED_LANGUAGES.map((language) => [language, { translation: isSupported(language) ? builtIn[language] : {} }]),
);

const translator = createTranslator([baseLocale, fallback], texts, {
  productName: builtIn[baseLocale].ProductName,
});

/** Adds the texts of features that load later. Several features may add to the same group. */
function addTexts(more: Readonly<Record<Language, TextGroup>>): void {
  for (const language of SUPPORTED_LANGUAGES.filter(isSupported)) {
    const translation = mergeWithBase(texts[language]?.translation, more[language]) as TextGroup;
    texts[language] = { ...texts[language], translation };
  }
}

/** An empty text counts as missing, so that the one in the other language or a general one takes its place. */
const onlyTexts = (data: Record<string, unknown>): TextGroup =>
  Object.fromEntries(
    Object.entries(data).filter((entry): entry is [string, string] => typeof entry[1] === 'string' && entry[1] !== ''),
  );

/** For each set of texts, the server it was requested from. Removed when the request fails, so that it is repeated. */
const asked = new Map<string, string>();

/**
 * Fetches the names of health issues and services from the content service. This happens in every session, because the
 * names are not stored on the device and each region has its own. Until they arrive, their keys are not found.
 */
export async function fetchContentTexts(): Promise<void> {
  await AppConfig.isInitialized();
  const { baseUrl } = AppConfig.CMS;
  const content = createHttpClient({ baseURL: baseUrl });
  for (const language of new Set([baseLocale, ...SUPPORTED_LANGUAGES])) {
    // The member's language comes first. The other one fills the gaps.
    if (language !== baseLocale) await idle();
    for (const namespace of ['services-and-options', 'health-issue-types']) {
      const name = `${namespace} ${language}`;
      if (asked.get(name) === baseUrl) continue;
      asked.set(name, baseUrl);
      content.get(`/translations/${namespace}/`, { locale: language }).then(({ ok, data }) => {
        // Drop the answer if the member has changed the region in the meantime.
        if (asked.get(name) !== baseUrl) return;
        if (!ok) asked.delete(name);
        else if (isRecord(data)) texts[language] = { ...texts[language], [namespace]: onlyTexts(data) };
      });
    }
  }
}
deviceLocale.declareTexts(baseLocale);

type ServerText = { en?: string | null; fr?: string | null };

/**
 * Translates all texts, and tells which language they are in. The texts for the screens before the tabs are ready as
 * soon as this module has loaded, so other modules may translate while they load.
 */
export const I18n = {
  ...translator,
  addTexts,
  /** The device's language. It may be one that the app does not speak, or empty. */
  locale: device.platform === 'web' ? baseLocale : (code ?? ''),
  /** The language that the texts are in. */
  baseLocale,
  communicationLanguage: baseLocale === 'fr' ? 'french' : 'english',
  /** Picks the member's language from a text that a service sent in both. Never falls back to the other one. */
  serverString: (text?: ServerText | null): string => text?.[baseLocale] ?? '',
};
