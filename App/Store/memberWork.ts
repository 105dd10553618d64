import { fetchContentTexts } from '../I18n/I18n';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { provideMemberWork } from '../Session/memberWork';
import { lazily } from './bindings';
import { put, type Routine } from './effects';
import { contentCode, messagingCode } from './membersCode';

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
  { at: 'identified', run: lazily(messagingCode, 'fetchEncounters') },
  { at: 'chatReady', run: startChat },
  { at: 'loading', run: lazily(messagingCode, 'requestEpisodes'), waited: true },
  { at: 'loading', run: lazily(messagingCode, 'fetchPractitioners') },
  { at: 'introduced', run: lazily(messagingCode, 'requestEpisodes') },
  { at: 'loaded', run: lazily(messagingCode, 'fetchAppointments') },
  { at: 'returned', run: refreshChat },
  { at: 'returned', run: lazily(messagingCode, 'fetchAppointments') },
  { at: 'online', run: refreshChat },

  { at: 'loading', run: lazily(contentCode, 'fetchMemberLayout') },
  { at: 'loading', run: lazily(contentCode, 'fetchServiceFeatures'), waited: true },
  { at: 'loading', run: lazily(contentCode, 'fetchServiceGroups') },
  { at: 'enrolled', run: lazily(contentCode, 'fetchMemberLayout') },
]);
