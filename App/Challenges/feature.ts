import { ofGeneration } from '../Activity/generations';
import { lazyScreen } from '../Navigation/lazyScreen';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    challenges: typeof en;
  }
}

declare module '../Navigation/routes' {
  interface RouteParams {
    wcCompletedChallenges: undefined;
    /** The id comes from a shared link or from a card. With `refresh`, the page loads its data again. */
    wcChallenge: { id?: string; refresh?: boolean };
    wcChallengeTeam: {
      challengeId?: number;
      teamId?: string | number;
      count?: number;
      image?: string;
      title?: string;
    };
  }
}

const ChallengesTab = lazyScreen(() => import('./ChallengesTab'));
const ChallengeScreen = lazyScreen<ScreenProps<'wcChallenge'>>(() => import('./challenge/ChallengeScreen'));
const CompletedChallenges = lazyScreen(() => import('./CompletedChallenges'));

const OlderChallengesTab = lazyScreen(() => import('./older/ChallengesTab'));
const OlderChallengeScreen = lazyScreen<ScreenProps<'wcChallenge'>>(
  () => import('./older/WellnessCenterChallengeScreen'),
);
const TeamScreen = lazyScreen<ScreenProps<'wcChallengeTeam'>>(() => import('./older/WellnessCenterTeamDetailScreen'));
const OlderCompletedChallenges = lazyScreen(() => import('./older/CompletedChallenges'));

/** Ids of one generation don't exist in the other, so the page can't stay open. */
const backToTheTab = () => navigate('moveTab', {});

/** Challenges between colleagues. Each screen has a current and an older generation. */
export const challenges: Feature = {
  screens: [
    {
      name: 'wcChallenge',
      group: 'plain',
      screen: ofGeneration('ChallengeScreen', ChallengeScreen, OlderChallengeScreen, backToTheTab),
      options: { headerShown: true, title: 'Challenge' },
      opensFromLinks: true,
    },
    {
      name: 'wcChallengeTeam',
      group: 'plain',
      screen: ofGeneration('ChallengeTeam', TeamScreen, TeamScreen, backToTheTab),
      options: { headerShown: true, title: '' },
      reportedAs: 'wellnessCentreTeamDetail',
    },
    {
      name: 'wcCompletedChallenges',
      group: 'plain',
      screen: ofGeneration('CompletedChallenges', CompletedChallenges, OlderCompletedChallenges),
      title: 'WellnessCenter.challenges.completed.title',
      options: { headerShown: true },
      opensFromLinks: true,
    },
  ],
  home: { ChallengesScreen: ofGeneration('Challenges', ChallengesTab, OlderChallengesTab) },
  texts: { en, fr },
};
