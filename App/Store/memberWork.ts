import { provideMemberWork } from '../Session/memberWork';
import { lazily } from './bindings';

type ContentRoutines = typeof import('../Home/routines/content');
const content = (name: keyof ContentRoutines) => lazily(() => import('../Home/routines/content'), name);

/** What each feature does at the points of a member's session. */
provideMemberWork([
  { at: 'loading', run: content('fetchMemberLayout') },
  { at: 'loading', run: content('fetchServiceFeatures'), waited: true },
  { at: 'loading', run: content('fetchServiceGroups') },
  { at: 'enrolled', run: content('fetchMemberLayout') },
]);
