import { fetchContentTexts } from '../I18n/I18n';
import { latest, lazily } from '../Store/bindings';
import type { Feature } from '../Store/feature';
import { receiveWidgets } from './homeWidgets';
import { InactiveChatInfoCard } from './InactiveChatInfoCard';
import { contentActions } from './state/content';
import { en } from './texts/en';
import { fr } from './texts/fr';

const code = () => import('./routines/content');

/** What stands on the tabs, as the content service lays it out. */
export const home: Feature = {
  routines: [latest(contentActions.getCmsFeed, lazily(code, 'fetchCmsFeedContent'))],
  session: [
    { at: 'identified', run: fetchContentTexts },
    { at: 'loading', run: lazily(code, 'fetchMemberLayout') },
    { at: 'loading', run: lazily(code, 'fetchServiceFeatures'), waited: true },
    { at: 'loading', run: lazily(code, 'fetchServiceGroups') },
    { at: 'enrolled', run: lazily(code, 'fetchMemberLayout') },
  ],
  home: { InactiveChatInfoCard },
  texts: { en, fr },
  ahead: [code],
  receive: receiveWidgets,
};
