import { startDeviceLoggerSync, triggerEvent, triggerTrackScreen } from '../Core/routines/logging';
import { StartupTypes } from '../Core/state/app';
import { AppSessionTypes } from '../Core/state/appSession';
import { DeeplinkTypes } from '../Core/state/deeplink';
import { LoggerTypes } from '../Core/state/logger';
import { contentActions } from '../Home/state/content';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { AUTH_POLL_MILLISECONDS } from '../Session/authHelpers';
import { watchOtherTabs } from '../Session/routines/otherTabs';
import { gotoBackground, gotoForeground, setIsConnected, signIn } from '../Session/routines/presence';
import { whileSignedIn } from '../Session/routines/sessionScope';
import { startup } from '../Session/routines/startup';
import { sessionCode } from '../Session/sessionCode';
import { AccountLinkingTypes } from '../Session/state/accountLinking';
import { familyActions } from '../Session/state/family';
import { LoginTypes } from '../Session/state/login';
import { NotificationTypes } from '../Session/state/notifications';
import { PatientTypes } from '../Session/state/patient';
import { type Binding, every, first, latest, lazily, once, poll } from './bindings';
import { fork, type Routine } from './effects';
import { contentCode, fetchMembersCode, messagingCode } from './membersCode';
import { RESTORE } from './restore';

type NameIn<Code extends () => Promise<unknown>> = keyof Awaited<ReturnType<Code>>;

const session = (name: NameIn<typeof sessionCode>) => lazily(sessionCode, name);

/** Work on a member's own data: the end of the session ends it. */
const member = (name: NameIn<typeof sessionCode>) => [whileSignedIn, session(name)] as const;

const chat = (name: NameIn<typeof messagingCode>) => [whileSignedIn, lazily(messagingCode, name)] as const;

/** Which routine answers which action. The one place where side effects are wired. */
const bindings: Binding[] = [
  once(startDeviceLoggerSync),
  once(watchOtherTabs),
  latest(RESTORE, fetchMembersCode),

  // From the start to the tabs
  latest([StartupTypes.startup, LoginTypes.logout], startup),
  latest(StartupTypes.setPushTokenRequest, ...member('registerPushToken')),
  latest(StartupTypes.setNotificationPermissionAccepted, ...member('navigateWithPermission')),
  latest(StartupTypes.setLocationPermissionAccepted, ...member('navigateWithLocationPermission')),
  latest(StartupTypes.triggerAppLock, session('triggerAppLock')),
  latest(StartupTypes.activateAppLockToggle, session('activateAppLockToggle')),
  latest(StartupTypes.mandatoryMfaToggleRequest, session('toggleMandatoryMfa')),
  latest(StartupTypes.mandatoryMfaToggled, ...member('navigateWithMandatoryMfa')),
  latest(StartupTypes.createNotificationChannels, session('createNotificationChannels')),
  latest(AppSessionTypes.setIsConnected, setIsConnected),
  latest(AppSessionTypes.setAppForegrounded, gotoForeground),
  latest(AppSessionTypes.setAppBackgrounded, gotoBackground),
  latest(DeeplinkTypes.processDeferredDeeplink, session('processDeferredDeeplink')),

  // Signing in and out
  latest(LoginTypes.loginRequest, signIn, { triggerStartupNav: true }),
  latest(LoginTypes.accountLinkLoginRequest, signIn, {
    triggerStartupNav: true,
    saveSecondaryAccessToken: true,
  }),
  latest(LoginTypes.loginRequestWithConnection, signIn, {
    triggerStartupNav: true,
    triggerLogoutOnFailure: true,
    isEphemeralSession: false,
  }),
  latest(LoginTypes.silentLoginRequestWithConnection, signIn, {
    triggerStartupNav: true,
    triggerLogoutOnFailure: true,
    triggerSilentlogin: true,
    isEphemeralSession: false,
  }),
  latest(LoginTypes.signupRequest, signIn, { triggerStartupNav: true, openSignUp: true }),
  latest(LoginTypes.logout, session('logout')),
  latest(LoginTypes.createAccountRequest, session('createAccount')),
  latest(LoginTypes.requestResetPassword, session('resetPassword')),
  latest(LoginTypes.emailVerificationResendRequest, session('requestEmailVerificationResend')),
  latest(LoginTypes.toggleMfaRequest, session('toggleMfa')),
  latest(LoginTypes.submitPublicComputer, session('addRememberedDevice')),
  poll(LoginTypes.startRefreshAuthPoll, LoginTypes.stopRefreshAuthPoll, AUTH_POLL_MILLISECONDS, session('watchTokens')),

  // The member's record
  latest(PatientTypes.penwickV2UserFetchSuccess, session('updateSprigVisitorAttributes')),
  latest(PatientTypes.patientCreditCardRegisterRequest, ...member('registerCreditCard')),
  latest(PatientTypes.patientCreditCardCharge, ...member('chargeCreditCard')),
  latest(PatientTypes.patientProfileFetchRequest, ...member('fetchPatientProfile')),
  latest(PatientTypes.patientProfileGiveConsent, ...member('patientProfileGiveConsent')),
  latest(PatientTypes.patientProfileBasicUpdateRequest, ...member('updateBasicProfile')),
  latest(PatientTypes.patientLocationPermissionRequest, ...member('requestLocationPermission')),
  latest(PatientTypes.patientLocationServiceAccess, ...member('redirectToLocationService')),
  latest(PatientTypes.patientProfileUpdateRequest, ...member('updateProfile')),
  latest(PatientTypes.patientIdCardUpdateRequest, ...member('updateIdCard')),
  latest(PatientTypes.patientEnrolWithEnrolmentCodesRequest, ...member('enrolWithEnrolmentCodes')),
  latest(PatientTypes.resendInvitationRequest, ...member('resendInvitation')),
  first(PatientTypes.patientEmailChangeRequest, ...member('changeEmail')),
  first(PatientTypes.unchallengedInvitationSearchRequest, ...member('unchallengedInvitationSearch')),
  latest(PatientTypes.challengedInvitationQueueRequest, ...member('challengedInvitationQueueNext')),
  latest(PatientTypes.challengedInvitationQueueNext, ...member('challengedInvitationQueueNext')),
  latest(PatientTypes.challengeInvitationRequest, ...member('challengeInvitation')),
  latest(PatientTypes.submitCommitment, ...member('navigateToGeolocationCheck')),
  latest(PatientTypes.onboardingDeferredEnrolmentComplete, ...member('navigateToCommitmentScreen')),
  latest(PatientTypes.postNotificationsRequest, ...member('requestPostNotifications')),
  latest(PatientTypes.changeEmailRequest, session('authorizeAndChangeEmail')),
  latest(PatientTypes.runStartupAfterChangeEmail, session('runStartupAfterChangeEmail')),
  latest(familyActions.fetchFamilyRequest, ...member('fetchFamily')),
  latest(familyActions.adultInviteRequest, ...member('addAdult')),
  latest(familyActions.cancelAdultInviteRequest, ...member('removeAdult')),
  latest(familyActions.createChildProfileRequest, ...member('createChildProfile')),
  latest(familyActions.updateChildProfileRequest, ...member('updateChildProfile')),

  // Conversations with the care team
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
  latest(PatientHistoryTypes.createEpisodeRequest, ...chat('createEpisode')),
  latest(PatientHistoryTypes.launchEpisodeCommand, ...chat('launchEpisodeCommand')),
  latest(PatientHistoryTypes.getOrCreateIcbtEpisodeRequest, ...chat('getOrCreateIcbtEpisode')),
  // A post that waits for its data must not be lost to the next event.
  every(PatientHistoryTypes.receiveEvent, ...chat('receiveEvent')),
  latest(PatientHistoryTypes.mattermostStart, ...chat('mattermostStart')),
  latest(PatientHistoryTypes.fetchChannelsRequest, ...chat('fetchChannels')),
  latest(PatientHistoryTypes.rescheduleAppointmentRequest, ...chat('rescheduleAppointment')),
  latest(PatientHistoryTypes.cancelAppointmentRequest, ...chat('cancelAppointment')),
  latest(PatientHistoryTypes.cancelAppointmentFromCalendarRequest, ...chat('cancelAppointmentFromCalendar')),
  latest(PatientHistoryTypes.refreshAppointmentsRequest, ...chat('fetchAppointments')),
  latest(PatientHistoryTypes.fetchPractitionerBio, ...chat('fetchPractitionerBio')),
  latest(PatientHistoryTypes.resetTypingEventData, ...chat('resetTypingEventDataAfterDelay')),
  latest(PatientHistoryTypes.fetchOneEpisodeRequest, ...chat('fetchEpisode')),
  latest(PatientHistoryTypes.fetchEpisodeMembersRequest, ...chat('fetchEpisodeMembers')),
  latest(PatientHistoryTypes.archiveEpisodeRequest, ...chat('archiveEpisode')),
  latest(PatientHistoryTypes.getOrCreateWbiEpisodeRequest, ...chat('getOrCreateWbiEpisode')),
  latest(PatientHistoryTypes.navigateToLink, ...chat('navigateToLink')),
  latest(PatientHistoryTypes.getOrCreateHealthProfileEpisodeRequest, ...chat('getOrCreateHealthProfileEpisode')),

  every(LoggerTypes.triggerEvent, triggerEvent),
  every(LoggerTypes.triggerTrackScreen, triggerTrackScreen),

  latest(AccountLinkingTypes.requestAccountLinking, session('requestAccountLinking')),
  latest(contentActions.getCmsFeed, lazily(contentCode, 'fetchCmsFeedContent')),
  latest(NotificationTypes.updateNotificationPreference, ...member('updateNotificationPreference')),
  latest(NotificationTypes.triggerNotificationPermissionModal, session('triggerNotificationPermissionModal')),
  latest(PatientTypes.skipEmailVerification, ...member('navigateWithEmailVerified')),
  latest(PatientTypes.submitHealthProfileCompleted, ...member('submitHealthProfileCompleted')),
];

export function* root(): Routine {
  for (const binding of bindings) yield* fork(binding);
}
