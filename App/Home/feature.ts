import { fetchContentTexts } from '../I18n/I18n';
import { lazyScreen } from '../Navigation/lazyScreen';
import { latest, lazily } from '../Store/bindings';
import type { Feature } from '../Store/feature';
import { receiveWidgets } from './homeWidgets';
import { InactiveChatInfoCard } from './InactiveChatInfoCard';
import { contentActions } from './state/content';
import { en } from './texts/en';
import { fr } from './texts/fr';
import { AppLaunchpad } from './today/AppLaunchpad';
import { DiscoverNewContent } from './today/DiscoverNewContent';
import { PromotedContent } from './today/PromotedContent';
import { QuickActions } from './today/QuickActions';
import { TodayHeader } from './today/TodayHeader';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    home: typeof en;
  }
}

declare module '../Navigation/routes' {
  interface RouteParams {
    serviceCategory: { name: string };
  }
}

const code = () => import('./routines/content');

/** The tabs, as the content service lays them out. */
export const home: Feature = {
  routines: [latest(contentActions.getCmsFeed, lazily(code, 'fetchCmsFeedContent'))],
  session: [
    { at: 'identified', run: fetchContentTexts },
    { at: 'loading', run: lazily(code, 'fetchMemberLayout') },
    { at: 'loading', run: lazily(code, 'fetchServiceFeatures'), waited: true },
    { at: 'loading', run: lazily(code, 'fetchServiceGroups'), leisurely: true },
    { at: 'enrolled', run: lazily(code, 'fetchMemberLayout') },
  ],
  screens: [
    {
      name: 'serviceCategory',
      group: 'header',
      screen: lazyScreen(() => import('./care/ServiceCategoryScreen')),
      reportedAs: 'secondaryScreen',
      opensFromLinks: true,
    },
  ],
  home: {
    TodayHeader,
    QuickActions,
    InactiveChatInfoCard,
    DiscoverNewContent,
    PromotedContent,
    AppLaunchpad,
    GetCareScreen: lazyScreen(() => import('./care/GetCareScreen')),
  },
  texts: { en, fr },
  ahead: [code],
  receive: receiveWidgets,
};
