import { common as en } from './en/common';
import { onboarding as enOnboarding } from './en/onboarding';
import { common as fr } from './fr/common';
import { onboarding as frOnboarding } from './fr/onboarding';

/** What is read before the tabs, in the languages that the app speaks. The first screen waits for it. */
export const builtIn = {
  en: { ...en, ...enOnboarding },
  fr: { ...fr, ...frOnboarding },
};
