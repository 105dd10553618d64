import { startDeviceLoggerSync, triggerEvent, triggerTrackScreen } from '../Core/routines/logging';
import { StartupTypes } from '../Core/state/app';
import { AppSessionTypes } from '../Core/state/appSession';
import { DeeplinkTypes } from '../Core/state/deeplink';
import { LoggerTypes } from '../Core/state/logger';
import { contentActions } from '../Home/state/content';
import { watchOtherTabs } from '../Session/routines/otherTabs';
import { gotoBackground, gotoForeground, setIsConnected } from '../Session/routines/presence';
import { whileSignedIn } from '../Session/routines/sessionScope';
import { startup } from '../Session/routines/startup';
import { AccountLinkingTypes } from '../Session/state/accountLinking';
import { familyActions } from '../Session/state/family';
import { LoginTypes } from '../Session/state/login';
import { NotificationTypes } from '../Session/state/notifications';
import { PatientTypes } from '../Session/state/patient';
import { type Binding, every, first, latest, lazily, once, poll } from './bindings';
import { fork, type Routine } from './effects';

const AUTH_POLL_MILLISECONDS = 300_000;

type SessionRoutines = typeof import('../Session/routines');
const session = (name: keyof SessionRoutines) => lazily(() => import('../Session/routines'), name);

/** Work on a member's own data: the end of the session ends it. */
const member = (name: keyof SessionRoutines) => [whileSignedIn, session(name)] as const;

/** Which routine answers which action. The one place where side effects are wired. */
const bindings: Binding[] = [
  once(startDeviceLoggerSync),
  once(watchOtherTabs),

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
  latest(LoginTypes.loginRequest, session('login'), { triggerStartupNav: true }),
  latest(LoginTypes.accountLinkLoginRequest, session('login'), {
    triggerStartupNav: true,
    saveSecondaryAccessToken: true,
  }),
  latest(LoginTypes.loginRequestWithConnection, session('login'), {
    triggerStartupNav: true,
    triggerLogoutOnFailure: true,
    isEphemeralSession: false,
  }),
  latest(LoginTypes.silentLoginRequestWithConnection, session('login'), {
    triggerStartupNav: true,
    triggerLogoutOnFailure: true,
    triggerSilentlogin: true,
    isEphemeralSession: false,
  }),
  latest(LoginTypes.signupRequest, session('login'), { triggerStartupNav: true, openSignUp: true }),
  latest(LoginTypes.logout, session('logout')),
  latest(LoginTypes.createAccountRequest, session('createAccount')),
  latest(LoginTypes.requestResetPassword, session('resetPassword')),
  latest(LoginTypes.emailVerificationResendRequest, session('requestEmailVerificationResend')),
  latest(LoginTypes.toggleMfaRequest, session('toggleMfa')),
  latest(LoginTypes.submitPublicComputer, session('addRememberedDevice')),
  poll(
    LoginTypes.startRefreshAuthPoll,
    LoginTypes.stopRefreshAuthPoll,
    AUTH_POLL_MILLISECONDS,
    session('checkRenewAuth'),
  ),

  // The member's record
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

  every(LoggerTypes.triggerEvent, triggerEvent),
  every(LoggerTypes.triggerTrackScreen, triggerTrackScreen),

  latest(AccountLinkingTypes.requestAccountLinking, session('linkAccount')),
  latest(
    contentActions.getCmsFeed,
    lazily(() => import('../Home/routines/content'), 'fetchCmsFeedContent'),
  ),
  latest(NotificationTypes.updateNotificationPreference, ...member('updateNotificationPreference')),
  latest(NotificationTypes.triggerNotificationPermissionModal, session('triggerNotificationPermissionModal')),
  latest(PatientTypes.skipEmailVerification, ...member('navigateWithEmailVerified')),
  latest(PatientTypes.submitHealthProfileCompleted, ...member('submitHealthProfileCompleted')),
];

export function* root(): Routine {
  for (const binding of bindings) yield* fork(binding);
}
