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

/** A link can ask for a language with "lng", also behind the fragment's own question mark; the last one counts. */
function languageOfAddress(): string {
  const { search, hash } = globalThis.location;
  return new URLSearchParams(search || hash.replace(/^[^?]*/, '')).getAll('lng').at(-1) ?? '';
}

/** A phone has one language for all apps; a browser has a list, of which the first that we speak is taken. */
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

/** Texts of features that come later. One group may hold texts of several. */
function addTexts(more: Readonly<Record<Language, TextGroup>>): void {
  for (const language of SUPPORTED_LANGUAGES.filter(isSupported)) {
    const translation = mergeWithBase(texts[language]?.translation, more[language]) as TextGroup;
    texts[language] = { ...texts[language], translation };
  }
}

const onlyTexts = (data: Record<string, unknown>): TextGroup =>
  Object.fromEntries(Object.entries(data).filter((entry): entry is [string, string] => typeof entry[1] === 'string'));

/** The service that each has been asked of, until that fails. */
const asked = new Map<string, string>();

/**
 * Texts that the content service keeps: names of health issues and of services. They are asked for in each session, since
 * nobody else reads them, each region has its own, and a start without a network gets none. Until they arrive, and if they
 * never do, their keys are not found.
 */
export async function fetchContentTexts(): Promise<void> {
  await AppConfig.isInitialized();
  const { baseUrl } = AppConfig.CMS;
  const content = createHttpClient({ baseURL: baseUrl });
  for (const language of new Set([baseLocale, ...SUPPORTED_LANGUAGES])) {
    // The member's own come first. What they lack is looked for in the other language.
    if (language !== baseLocale) await idle();
    for (const namespace of ['services-and-options', 'health-issue-types']) {
      const name = `${namespace} ${language}`;
      if (asked.get(name) === baseUrl) continue;
      asked.set(name, baseUrl);
      content.get(`/translations/${namespace}/`, { locale: language }).then(({ ok, data }) => {
        // The member may have changed the region meanwhile.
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
 * Every text that a member sees, and which language that is. All that is read before the tabs is there when this module
 * has loaded, so that others may translate while they load.
 */
export const I18n = {
  ...translator,
  addTexts,
  /** The device's language, which may be one that the app does not speak, or empty. */
  locale: device.platform === 'web' ? baseLocale : (code ?? ''),
  /** The language that the texts are in. */
  baseLocale,
  communicationLanguage: baseLocale === 'fr' ? 'french' : 'english',
  /** A text that a service sent in both languages. There is no falling back to the other one. */
  serverString: (text?: ServerText | null): string => text?.[baseLocale] ?? '',
};
