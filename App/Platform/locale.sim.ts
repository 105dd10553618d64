import type { DeviceLocale } from './locale.types';
import { parseLanguageTag } from './parseLanguageTag';
import { simulatedPhone } from './simulatedPhone';

export const locale: DeviceLocale = {
  preferred: () => [parseLanguageTag(simulatedPhone.settings.language)],
  onChange: (listener) => simulatedPhone.onLanguage(() => listener()),
  declareTexts(languageCode) {
    document.documentElement.lang = languageCode;
  },
};
