import { lazyScreen } from '../Navigation/lazyScreen';
import { forMember } from '../Session/memberWork';
import { PatientTypes } from '../Session/state/patient';
import { every, first, latest, latestUnlessRepeated, lazily } from '../Store/bindings';
import { put, type Routine } from '../Store/effects';
import type { Feature } from '../Store/feature';
import type { CarePlan } from './inbox/carePlan';
import { NewMessageBanner } from './inbox/NewMessageBanner';
import { RecentCarePlans } from './inbox/RecentCarePlans';
import { receivePosts } from './posts/fromOtherFeatures';
import { PatientHistoryTypes } from './state/actions';
import { type HistoryState, historyReducer } from './state/history';
import { en } from './texts/en';
import { fr } from './texts/fr';
import { UnreadMessages } from './UnreadMessages';

type ConversationParams = {
  channelId?: string | null;
  /** The texts that a questionnaire shows when the member wants to leave it. */
  exitAlert?: unknown;
  /** The conversation could not be created. */
  hasFailed?: boolean;
};

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    messaging: typeof en;
  }
}

declare module '../Store/rootReducer' {
  interface LateSlices {
    history: HistoryState;
  }
}
declare module '../Navigation/routes' {
  interface RouteParams {
    conversation: ConversationParams;
    /** `channelId` is added once the conversation has been created. Until then, `about` identifies it. */
    newConversation: ConversationParams & { about?: string };
    /** A new plan may arrive after its screen has opened. Until then, only its `encounterId` is known. */
    carePlan: { carePlan?: CarePlan; encounterId?: string; channelId?: string };
  }
}

const code = () => import('./routines');
const chat = forMember(code);

function* startChat(): Routine {
  yield* put(PatientHistoryTypes.mattermostStart());
}

function* refreshChat(): Routine {
  yield* startChat();
  yield* put(PatientHistoryTypes.fetchChannelsRequest(false));
  yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
}

const Conversation = lazyScreen(() => import('./conversation/ConversationScreen'));

/** Conversations with the care team: the inbox, the chat itself and the care plans. */
export const messaging: Feature = {
  slices: { history: historyReducer },
  routines: [
    every(PatientHistoryTypes.retryPostRequest, ...chat('retryPost')),
    latest(PatientHistoryTypes.fetchAllPostsForChannel, ...chat('fetchAllPostsForChannel')),
    every(PatientHistoryTypes.fetchNewPostsForChannel, ...chat('fetchNewPostsForChannel')),
    every(PatientHistoryTypes.fetchOlderPostsForChannel, ...chat('fetchOlderPostsForChannel')),
    every(
      [
        PatientHistoryTypes.submitTextPostRequest,
        PatientHistoryTypes.submitFilePostRequest,
        PatientHistoryTypes.submitAnswerPostRequest,
        PatientHistoryTypes.submitTextWithPayloadPostRequest,
      ],
      ...chat('submitPost'),
    ),
    every(PatientHistoryTypes.updateChannelLastViewed, ...chat('updateChannelLastViewed')),
    every(PatientHistoryTypes.createEpisodeRequest, ...chat('createEpisode')),
    every(PatientHistoryTypes.launchEpisodeCommand, ...chat('launchEpisodeCommand')),
    every(PatientHistoryTypes.getOrCreateIcbtEpisodeRequest, ...chat('getOrCreateIcbtEpisode')),
    // A post that is still waiting for its data must not be dropped when the next event comes.
    every(PatientHistoryTypes.receiveEvent, ...chat('receiveEvent')),
    latest(PatientHistoryTypes.mattermostStart, ...chat('mattermostStart')),
    latest(PatientHistoryTypes.fetchChannelsRequest, ...chat('fetchChannels')),
    first(PatientHistoryTypes.rescheduleAppointmentRequest, ...chat('rescheduleAppointment')),
    first(PatientHistoryTypes.cancelAppointmentRequest, ...chat('cancelAppointment')),
    first(PatientHistoryTypes.cancelAppointmentFromCalendarRequest, ...chat('cancelAppointmentFromCalendar')),
    // Care plans are part of the member's record.
    latest(PatientTypes.patientProfileFetchRequest, ...chat('fetchEncounters')),
    latest(PatientHistoryTypes.refreshAppointmentsRequest, ...chat('fetchAppointments')),
    latest(PatientHistoryTypes.fetchPractitionerBio, ...chat('fetchPractitionerBio')),
    latest(PatientHistoryTypes.resetTypingEventData, ...chat('resetTypingEventDataAfterDelay')),
    latestUnlessRepeated(PatientHistoryTypes.fetchOneEpisodeRequest, ...chat('fetchEpisode')),
    latestUnlessRepeated(PatientHistoryTypes.fetchEpisodeMembersRequest, ...chat('fetchEpisodeMembers')),
    first(PatientHistoryTypes.archiveEpisodeRequest, ...chat('archiveEpisode')),
    first(PatientHistoryTypes.getOrCreateWbiEpisodeRequest, ...chat('getOrCreateWbiEpisode')),
    latest(PatientHistoryTypes.navigateToLink, ...chat('navigateToLink')),
    latest(PatientHistoryTypes.getOrCreateHealthProfileEpisodeRequest, ...chat('getOrCreateHealthProfileEpisode')),
  ],
  session: [
    { at: 'identified', run: lazily(code, 'fetchEncounters'), leisurely: true },
    { at: 'chatReady', run: startChat },
    { at: 'loading', run: lazily(code, 'requestEpisodes'), waited: true },
    { at: 'loading', run: lazily(code, 'fetchPractitioners'), leisurely: true },
    { at: 'introduced', run: lazily(code, 'requestEpisodes') },
    { at: 'unasked', run: lazily(code, 'askAboutHealth') },
    { at: 'loaded', run: lazily(code, 'fetchAppointments') },
    { at: 'returned', run: refreshChat },
    { at: 'online', run: refreshChat },
    { at: 'online', run: lazily(code, 'fetchEncounters') },
  ],
  screens: [
    { name: 'conversation', group: 'plain', screen: Conversation, reportedAs: 'chat', opensFromLinks: true },
    {
      name: 'newConversation',
      group: 'plain',
      screen: Conversation,
      options: { animation: 'slide_from_bottom' },
    },
    {
      name: 'carePlan',
      group: 'plain',
      screen: lazyScreen(() => import('./inbox/CarePlanScreen')),
      title: 'CarePlanScreen.carePlan.title',
      options: { headerShown: true },
      opensFromLinks: true,
    },
  ],
  home: {
    RecentCarePlans,
    UnreadMessages,
    InboxScreen: lazyScreen(() => import('./inbox/InboxScreen')),
    CarePlansScreen: lazyScreen(() => import('./inbox/CarePlansScreen')),
  },
  overlays: { NewMessageBanner },
  texts: { en, fr },
  ahead: [code],
  testerTools: () => import('./chatTools'),
  receive: receivePosts,
};
