import type { DeviceLocale } from './locale.types';
import { parseLanguageTag } from './parseLanguageTag';

export const locale: DeviceLocale = {
  preferred: () => navigator.languages.map(parseLanguageTag),
  onChange: () => () => {},
  declareTexts(languageCode) {
    document.documentElement.lang = languageCode;
  },
};
