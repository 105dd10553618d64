import { I18n } from '../../I18n/I18n';
import { en } from './en';
import { fr } from './fr';

declare module '../../I18n/textKeys' {
  interface EnglishTexts {
    onboarding: typeof en;
  }
}

// Only the first screen has to be quick, and it uses none of these.
I18n.addTexts({ en, fr });
