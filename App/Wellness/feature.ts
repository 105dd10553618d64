import { createElement } from 'react';
import { HeaderMentalHealthHelpButton } from '../Navigation/HeaderMentalHealthHelpButton';
import { HeaderModalCloseButton } from '../Navigation/HeaderModalCloseButton';
import { lazyScreen } from '../Navigation/lazyScreen';
import { forMember } from '../Session/memberWork';
import { SESSION_ENDS } from '../Session/routines/sessionScope';
import { every, latest } from '../Store/bindings';
import type { Feature } from '../Store/feature';
import type { CmsPage } from './CmsScreen';
import { lastPage } from './programme/lastPage';
import { type WellBeingState, WellBeingTypes, wellBeingReducer } from './state/wellBeing';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    wellness: typeof en;
  }
}

declare module '../Store/rootReducer' {
  interface LateSlices {
    wellBeingAssessment: WellBeingState;
  }
}

/** A web page. Only phones send the `headers`. */
type Page = { uri: string; headers?: Record<string, string> };

/** A video or an audio. `services` lists who may see it, for reports. */
type Recording = { id?: string | number; title?: string; services?: unknown; showShareButton?: boolean };

type MicroAppParams = { title?: string; microAppProps?: { appId?: string; [field: string]: unknown } };

declare module '../Navigation/routes' {
  interface RouteParams {
    cmsScreen: CmsPage;
    cmsVideoScreen: Recording;
    cmsAudioScreen: Recording;
    /** `result` is in the link that the assessment ends with. */
    wellBeingIndex: { result?: string | number };
    helpDocument: Page;
    consentDocument: Page;
    guardianConsentDocument: Page;
    embeddedUrlWithAuth: Page;
    promotedContent: Page;
    microApp: MicroAppParams;
    microAppDrawer: MicroAppParams;
  }
}

const WebContent = lazyScreen(() => import('./WebContentScreen'));

const MicroAppScreen = lazyScreen(() => import('./MicroAppScreen'));

const member = forMember(() => import('./routines/wellBeing'));

/** The well-being score with its recommendations, the library, and the guided programme. */
export const wellness: Feature = {
  slices: { wellBeingAssessment: wellBeingReducer },
  routines: [
    latest(WellBeingTypes.getLatest, ...member('getLatestWellBeingAssessment')),
    latest(WellBeingTypes.getRecommendations, ...member('getRecommendations')),
    every(SESSION_ENDS, lastPage.forget),
  ],
  screens: [
    {
      name: 'cmsScreen',
      group: 'modal',
      screen: lazyScreen(() => import('./CmsScreen')),
      reportedAs: 'articlesTipsContent',
      opensFromLinks: true,
    },
    {
      name: 'cmsVideoScreen',
      group: 'modal',
      screen: lazyScreen(() => import('./media/WellnessCenterVideoScreen')),
      opensFromLinks: true,
    },
    {
      name: 'cmsAudioScreen',
      group: 'modal',
      screen: lazyScreen(() => import('./media/CmsAudioScreen')),
      opensFromLinks: true,
    },
    {
      name: 'wellBeingIndex',
      group: 'header',
      screen: lazyScreen(() => import('./wellBeing/WellBeingIndexScreen')),
      title: 'WellBeingIndexScreen.title',
      opensFromLinks: true,
    },
    { name: 'helpDocument', group: 'header', screen: WebContent, title: 'HelpScreen.title', opensFromLinks: true },
    { name: 'consentDocument', group: 'header', screen: WebContent, title: 'LegalScreen.consent' },
    { name: 'guardianConsentDocument', group: 'header', screen: WebContent, title: 'DependentConsentScreen.title' },
    {
      name: 'embeddedUrlWithAuth',
      group: 'header',
      screen: WebContent,
      options: { headerLeft: () => createElement(HeaderModalCloseButton), headerRight: HeaderMentalHealthHelpButton },
      opensFromLinks: true,
    },
    {
      name: 'promotedContent',
      group: 'header',
      screen: WebContent,
      title: 'HomeScreen.promotedContentTitle',
      reportedAs: 'promotedContentScreen',
    },
    { name: 'microApp', group: 'modal', screen: MicroAppScreen },
    { name: 'microAppDrawer', group: 'modal', screen: MicroAppScreen, reportedAs: 'microApp' },
  ],
  home: {
    CmsFeedScreen: lazyScreen(() => import('./library/CmsFeedScreen')),
    IcbtPortalScreen: lazyScreen(() => import('./programme/IcbtPortalScreen')),
  },
  texts: { en, fr },
};
