import { common as en } from './en/common';
import { onboarding as enOnboarding } from './en/onboarding';
import { common as fr } from './fr/common';
import { onboarding as frOnboarding } from './fr/onboarding';

/** The texts for the screens before the tabs. The first screen waits for them, so keep them few. */
export const builtIn = {
  en: { ...en, ...enOnboarding },
  fr: { ...fr, ...frOnboarding },
};
