import { ofGeneration } from '../Activity/generations';
import { lazyScreen } from '../Navigation/lazyScreen';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../Navigation/routes' {
  interface RouteParams {
    /** From a shared link, or from a card. */
    wcChallenge: { id: string };
  }
}

const ChallengesTab = lazyScreen(() => import('./ChallengesTab'));
const ChallengeScreen = lazyScreen<ScreenProps<'wcChallenge'>>(() => import('./challenge/ChallengeScreen'));
const CompletedChallenges = lazyScreen(() => import('./CompletedChallenges'));

/** Colleagues who move together. The older generation stands behind the current one, screen by screen. */
export const challenges: Feature = {
  screens: [
    {
      name: 'wcChallenge',
      group: 'plain',
      screen: ofGeneration('ChallengeScreen', ChallengeScreen, undefined, () => navigate('moveTab', {})),
      options: { headerShown: true, title: 'Challenge' },
      opensFromLinks: true,
    },
    {
      name: 'wcCompletedChallenges',
      group: 'plain',
      screen: ofGeneration('CompletedChallenges', CompletedChallenges),
      title: 'WellnessCenter.challenges.completed.title',
      options: { headerShown: true },
      opensFromLinks: true,
    },
  ],
  home: { ChallengesScreen: ofGeneration('Challenges', ChallengesTab) },
  texts: { en, fr },
};
