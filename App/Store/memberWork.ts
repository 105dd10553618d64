import { fetchContentTexts } from '../I18n/I18n';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { provideMemberWork } from '../Session/memberWork';
import { lazily } from './bindings';
import { put, type Routine } from './effects';

type ContentRoutines = typeof import('../Home/routines/content');
const content = (name: keyof ContentRoutines) => lazily(() => import('../Home/routines/content'), name);

type MessagingRoutines = typeof import('../Messaging/routines');
const messaging = (name: keyof MessagingRoutines) => lazily(() => import('../Messaging/routines'), name);

function* startChat(): Routine {
  yield* put(PatientHistoryTypes.mattermostStart());
}

function* refreshChat(): Routine {
  yield* startChat();
  yield* put(PatientHistoryTypes.fetchChannelsRequest(false));
}

/** What each feature does at the points of a member's session. */
provideMemberWork([
  { at: 'identified', run: fetchContentTexts },
  { at: 'identified', run: messaging('fetchEncounters') },
  { at: 'chatReady', run: startChat },
  { at: 'loading', run: messaging('requestEpisodes'), waited: true },
  { at: 'loading', run: messaging('fetchPractitioners') },
  { at: 'introduced', run: messaging('requestEpisodes') },
  { at: 'loaded', run: messaging('fetchAppointments') },
  { at: 'returned', run: refreshChat },
  { at: 'returned', run: messaging('fetchAppointments') },
  { at: 'online', run: refreshChat },

  { at: 'loading', run: content('fetchMemberLayout') },
  { at: 'loading', run: content('fetchServiceFeatures'), waited: true },
  { at: 'loading', run: content('fetchServiceGroups') },
  { at: 'enrolled', run: content('fetchMemberLayout') },
]);
