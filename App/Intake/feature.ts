import { lazyScreen } from '../Navigation/lazyScreen';
import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    intake: typeof en;
  }
}

declare module '../Navigation/routes' {
  interface RouteParams {
    /** `channelId` is added once the conversation has been created. */
    healthProfileConversation: { channelId?: string; isOnboarding?: boolean };
    bodyPart: {
      /** Called with the codes of the chosen parts. */
      submit: (codes: readonly string[]) => void;
      resourceId?: string;
      minSelectionCount?: number;
      maxSelectionCount?: number;
    };
  }
}

const forms = () => import('./forms');
const body = () => import('./body');

/** The bot's questions, one at a time, before a nurse takes over. */
export const intake: Feature = {
  screens: [
    {
      name: 'healthProfileConversation',
      group: 'plain',
      screen: lazyScreen(() => import('./HealthProfileConversationScreen')),
    },
    {
      name: 'bodyPart',
      group: 'header',
      screen: lazyScreen(async () => ({ default: (await body()).BodyPartScreen })),
      title: 'BodyPart.screen.title',
      reportedAs: 'bodyPartPicker',
    },
  ],
  posts: {
    IntakeScreen: lazyScreen(() => import('./IntakeScreen')),
    BodyPart: lazyScreen(async () => ({ default: (await body()).BodyPart })),
  },
  answerForms: {
    prompt_text: lazyScreen(async () => ({ default: (await forms()).IntakeText })),
    prompt_choice_single: lazyScreen(async () => ({ default: (await forms()).IntakeSingleChoice })),
    prompt_choice_multi: lazyScreen(async () => ({ default: (await forms()).IntakeMultiChoice })),
    prompt_choice_search: lazyScreen(async () => ({ default: (await forms()).IntakeSearchChoice })),
    prompt_choice_image_map: lazyScreen(async () => ({ default: (await body()).IntakeImageMap })),
    prompt_address: lazyScreen(async () => ({ default: (await forms()).IntakeAddressSearch })),
    prompt_file: lazyScreen(async () => ({ default: (await forms()).IntakePhoto })),
    prompt_multi_subprompt: lazyScreen(async () => ({ default: (await forms()).IntakeMultiSubPrompt })),
  },
  texts: { en, fr },
};
