import { HEADACHE } from '../sandbox/phoneApp';
import { entryId } from '../sandbox/world/content/text';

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
  practitioner: { id: 501, full_name: 'Hélène Marchand' },
};

/** What screens need to know before they can show anything. The others open without parameters. */
export const parametersAt = (address: string): Record<string, object> => {
  const document = { uri: `${address}/mailbox` };
  const microApp = { microAppProps: { appId: 'cliniaHealthNavigation' } };
  return {
    bodyPart: { submit() {}, minSelectionCount: 1 },
    carePlan: { channelId: HEADACHE },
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
    wcChallengeTeam: { challengeId: 14, teamId: 3, title: 'Rooftop' },
  };
};

/** Windows that members open on a screen, and the buttons that lead there, by their test ids or texts. */
export const windowsAbove: [screen: string, ...presses: string[]][] = [
  ['browseTab', 'cms-filter-btn'],
  ['browseTab', 'cms-filter-btn', 'languageSettings'],
  ['conversation', 'attach-file-right-icon'],
  ['habitDetailScreen', 'HabitDetailScreen.addHabitCta'],
  ['healthTrackerSettings', 'trackerCta_GARMIN'],
  ['moveTab', 'moreBtn', 'ActiveMinutes.menu.changeTarget'],
  ['todayTab', 'openHabitActionsModal'],
  ['todayTab', 'openHabitActionsModal', 'promptEditCta'],
  ['todayTab', 'openHabitActionsModal', 'promptEditCta', 'Habits.updateOrRemovePrompt.otherPromptOption'],
  ['todayTab', 'openHabitActionsModal', 'notificationEditCta'],
  ['todayTab', 'openProgressModal'],
];
