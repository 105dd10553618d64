import dayjs from 'dayjs';
import { HEADACHE } from '../sandbox/phoneApp';
import { bookingCard, bookingQuestion, paymentCard } from '../sandbox/world/chat/cards';
import * as questions from '../sandbox/world/chat/questions';
import { entryId, type Text } from '../sandbox/world/content/text';

const child = { id: '7202', type: 'child', givenName: 'Léo', familyName: 'Tremblay' };
const nurse = { nickname: 'Hélène Marchand' };
const challengedInvitation = {
  id: '1',
  organization: { displayName: { en: 'Fernhill Foods', fr: 'Aliments Fernhill' } },
  challengeForm: {
    title: { en: 'Who are you?', fr: 'Qui êtes-vous?' },
    fields: [{ label: { en: 'Employee number', fr: 'Numéro d’employé' } }],
  },
};
const appointment = {
  start_at: '2027-01-20T15:00:00Z',
  end_at: '2027-01-20T15:30:00Z',
  episode_id: HEADACHE,
  practitioner: { id: 501, full_name: 'Hélène Marchand' },
};

/** What screens need to know before they can show anything. The others open without parameters. */
export const parametersAt = (address: string): Record<string, object> => {
  const document = { uri: `${address}/mailbox` };
  const microApp = { microAppProps: { appId: 'cliniaHealthNavigation' } };
  return {
    bodyPart: { submit() {}, minSelectionCount: 1 },
    carePlan: { channelId: 'ep-rash', encounterId: '301' },
    challengedEnrolmentUniqueId: { challengedInvitation },
    challengedEnrolmentsSearchScreen: { searchResult: [challengedInvitation] },
    changeEmailConfirmation: { email: 'maya@courriel.example' },
    checkEmail: { email: 'maya@courriel.example' },
    cmsAudioScreen: { id: entryId('briskWalk') },
    cmsScreen: { id: entryId('burnoutStages') },
    cmsVideoScreen: { id: entryId('morningStretch') },
    consentDocument: document,
    conversation: { channelId: HEADACHE },
    dependentProfile: { childId: child.id },
    embeddedUrlWithAuth: document,
    guardianConsentDocument: document,
    habitDetailScreen: { id: 'stretch' },
    healthProfileConversation: { channelId: HEADACHE },
    helpDocument: document,
    incomingCall: { caller: nurse },
    microApp,
    microAppDrawer: microApp,
    newConversation: { channelId: HEADACHE },
    practitionerProfile: { userAppId: '501' },
    promotedContent: document,
    serviceCategory: { name: 'Mental Health' },
    upcomingAppointment: { appointment },
    updateDependentPhotoId: { childProfile: child },
    verifyNewEmailResult: { success: true, email: 'maya@courriel.example' },
    videoCall: { caller: nurse },
    wcChallenge: { id: 'spring-steps' },
    wcChallengeTeam: { challengeId: 14, teamId: 3, title: 'Rooftop (10)', count: 10, image: address },
  };
};

/** What the app must know before some screens open. They come last, since this also changes other screens. */
export const preparations: Record<string, { type: string; [name: string]: unknown }[]> = {
  commitment: [
    { type: 'features/setFeatures', payload: { showCommitmentScreen: true } },
    { type: 'SET_DISPLAY_COMMITMENT_SCREEN', displayCommitmentScreen: true },
  ],
  wcChallengeTeam: [
    { type: 'features/setFeatures', payload: { terraDrivenWellness: false } },
    { type: 'GET_CHALLENGE', challengeId: 14 },
  ],
  emptyPayment: [{ type: 'PENWICK_V2_USER_FETCH_FAILURE', isRefused: true }],
  // Whoever leaves this one is signed out.
  accountLinking: [],
};

/** Windows that members open on a screen, and the buttons that lead there, by their test ids or texts. */
export const windowsAbove: [screen: string, ...presses: string[]][] = [
  ['browseTab', 'cms-filter-btn'],
  ['browseTab', 'cms-filter-btn', 'languageSettings'],
  ['conversation', 'attach-file-right-icon'],
  ['chatTab', 'tab-Inbox - Chat'],
  ['chatTab', 'tab-Care Plans - Chat'],
  ['consent', 'ConsentScreen.actions.cancel'],
  ['habitDetailScreen', 'HabitDetailScreen.addHabitCta'],
  ['healthTrackerSettings', 'trackerCta_GARMIN'],
  ['moveTab', 'ActiveMinutes.promptNewTarget.decline', 'moreBtn', 'ActiveMinutes.menu.changeTarget'],
  ['todayTab', 'openHabitActionsModal'],
  ['todayTab', 'openHabitActionsModal', 'promptEditCta'],
  ['todayTab', 'openHabitActionsModal', 'promptEditCta', 'Habits.updateOrRemovePrompt.otherPromptOption'],
  ['todayTab', 'openHabitActionsModal', 'notificationEditCta'],
  ['todayTab', 'openProgressModal'],
];

const consultation = {
  appointmentType: 'pc_initial_short',
  memberId: '7001',
  guardianId: '7001',
  title: { en: 'Consultation', fr: 'Consultation' },
};
const counselling = { ...consultation, appointmentType: 'eap_mhs_initial' };
/** On a Sunday or in the evening, there would be no times to choose from. */
const workday = dayjs().day(10).hour(8).valueOf();
/** Which times are free depends on the day. */
const time = { title: 'time', matches: /^\d+(:\d\d [AP]M|\u00a0h\u00a0\d\d)$/ };

const address: questions.Question = {
  message: { en: 'Which pharmacy?', fr: 'Quelle pharmacie?' },
  props: { type: 'findAddress.v1', button: { en: 'Find it', fr: 'Trouver' }, place_type: 'establishment' },
};
const counsellors: questions.Question = {
  message: { en: 'Whom would you like to meet?', fr: 'Qui souhaitez-vous rencontrer?' },
  props: {
    type: 'prompt_provider_list',
    choices: [
      { id: '1', type: 'appointment', provider_id: 501, display: { en: 'Today, 3:00 PM', fr: 'Aujourd’hui, 15 h 00' } },
      { id: '2', type: 'skip', display: { en: 'More options', fr: 'Plus de choix' } },
    ],
  },
};

/** What members do: press a button, by its test id or its text, or write something. */
export type Step = string | Text | { title: string; matches: RegExp } | { write: string };
type Steps = [question: questions.Question, ...Step[]];

const titleOf = ({ props }: questions.Question) => props?.title as Text;
const appointments = bookingQuestion(consultation, workday);
const timeCard = bookingCard(consultation, workday);
const counsellorCard = {
  ...bookingCard(counselling, workday),
  message: { en: 'Choose a counsellor', fr: 'Choisissez une personne' },
};

/** Posts in a conversation, and what members do with them. */
export const posts: Steps[] = [
  [questions.symptoms],
  [address, address.props?.button as Text, { write: 'maple' }],
  [paymentCard('1', '42.00', { en: 'Nutrition consult', fr: 'Consultation en nutrition' })],
  [timeCard, timeCard.message, time],
  [counsellorCard, counsellorCard.message, 'openFilterModal'],
];

/** Questions that fill the screen, and what members do to answer them. */
export const answers: Steps[] = [
  [questions.medication, titleOf(questions.medication)],
  [questions.pharmacy, titleOf(questions.pharmacy), { write: 'maple' }],
  [questions.tension, titleOf(questions.tension)],
  [appointments, titleOf(appointments), time],
  [counsellors],
];
