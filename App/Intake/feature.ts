import { lazyScreen } from '../Navigation/lazyScreen';
import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../Navigation/routes' {
  interface RouteParams {
    bodyPart: {
      /** Takes the codes of the parts that were chosen. */
      submit: (codes: readonly string[]) => void;
      resourceId?: string;
      minSelectionCount?: number;
      maxSelectionCount?: number;
    };
  }
}

const body = () => import('./body');

export const intake: Feature = {
  screens: [
    {
      name: 'bodyPart',
      group: 'header',
      screen: lazyScreen(async () => ({ default: (await body()).BodyPartScreen })),
      title: 'BodyPart.screen.title',
      reportedAs: 'bodyPartPicker',
    },
  ],
  posts: { BodyPart: lazyScreen(async () => ({ default: (await body()).BodyPart })) },
  texts: { en, fr },
};
