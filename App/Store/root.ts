import { sliceKey } from '../Config/storageKeys';
import { startDeviceLoggerSync, triggerEvent, triggerTrackScreen } from '../Core/routines/logging';
import { StartupTypes } from '../Core/state/app';
import { AppSessionTypes } from '../Core/state/appSession';
import { DeeplinkTypes } from '../Core/state/deeplink';
import { LoggerTypes } from '../Core/state/logger';
import { storage } from '../Platform/storage';
import { AUTH_POLL_MILLISECONDS } from '../Session/authHelpers';
import { forMember } from '../Session/memberWork';
import { watchOtherTabs } from '../Session/routines/otherTabs';
import { clearReminders, gotoBackground, gotoForeground, setIsConnected, signIn } from '../Session/routines/presence';
import { watchRefusedTokens } from '../Session/routines/refusedTokens';
import { startup } from '../Session/routines/startup';
import { fetchSessionCode, sessionCode } from '../Session/sessionCode';
import { AccountLinkingTypes } from '../Session/state/accountLinking';
import { familyActions } from '../Session/state/family';
import { LoginTypes } from '../Session/state/login';
import { NotificationTypes } from '../Session/state/notifications';
import { PatientTypes } from '../Session/state/patient';
import { type Binding, every, first, latest, lazily, once, poll } from './bindings';
import { call, fork, type Routine } from './effects';

const session = (name: keyof Awaited<ReturnType<typeof sessionCode>>) => lazily(fetchSessionCode, name);
const member = forMember(fetchSessionCode);

/**
 * Loads the code for signed-in members while the first screen is drawn. Otherwise each part would load when it is first
 * needed, and members would wait for one after the other.
 */
function* fetchMembersCode(): Routine {
  // Only signed-in members have a stored record, and reading it is faster than reading the tokens.
  if (!(yield* call(storage.get, sliceKey('patient')))) return;
  // A failure doesn't matter here: the code is loaded again when it is needed.
  for (const fetchPart of [sessionCode, () => import('../Navigation/signedInHome')]) fetchPart().catch(() => {});
}

/** Which routine handles which action, for the session and everything before the tabs. Features add their own. */
const bindings: Binding[] = [
  once(startDeviceLoggerSync),
  once(watchOtherTabs),
  once(watchRefusedTokens),
  once(fetchMembersCode),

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
  latest(LoginTypes.sessionEnded, clearReminders),
  // A second request would fail, because the first one has already created the account.
  first(LoginTypes.createAccountRequest, session('createAccount')),
  latest(LoginTypes.requestResetPassword, session('resetPassword')),
  latest(LoginTypes.emailVerificationResendRequest, session('requestEmailVerificationResend')),
  first(LoginTypes.toggleMfaRequest, session('toggleMfa')),
  first(LoginTypes.submitPublicComputer, session('addRememberedDevice')),
  poll(LoginTypes.startRefreshAuthPoll, LoginTypes.stopRefreshAuthPoll, AUTH_POLL_MILLISECONDS, session('watchTokens')),

  // The member's record
  latest(PatientTypes.penwickV2UserFetchSuccess, session('updateSprigVisitorAttributes')),
  first(PatientTypes.patientCreditCardRegisterRequest, ...member('registerCreditCard')),
  first(PatientTypes.patientCreditCardCharge, ...member('chargeCreditCard')),
  latest(PatientTypes.patientProfileFetchRequest, ...member('fetchPatientProfile')),
  latest(PatientTypes.patientProfileGiveConsent, ...member('patientProfileGiveConsent')),
  latest(PatientTypes.patientProfileBasicUpdateRequest, ...member('updateBasicProfile')),
  latest(PatientTypes.patientLocationPermissionRequest, ...member('requestLocationPermission')),
  latest(PatientTypes.patientLocationServiceAccess, ...member('redirectToLocationService')),
  latest(PatientTypes.patientProfileUpdateRequest, ...member('updateProfile')),
  latest(PatientTypes.patientIdCardUpdateRequest, ...member('updateIdCard')),
  // A second request would be refused, because the first one has already claimed the coverage.
  first(PatientTypes.patientEnrolWithEnrolmentCodesRequest, ...member('enrolWithEnrolmentCodes')),
  latest(PatientTypes.resendInvitationRequest, ...member('resendInvitation')),
  first(PatientTypes.patientEmailChangeRequest, ...member('changeEmail')),
  first(PatientTypes.unchallengedInvitationSearchRequest, ...member('unchallengedInvitationSearch')),
  latest(PatientTypes.challengedInvitationQueueRequest, ...member('challengedInvitationQueueNext')),
  latest(PatientTypes.challengedInvitationQueueNext, ...member('challengedInvitationQueueNext')),
  first(PatientTypes.challengeInvitationRequest, ...member('challengeInvitation')),
  latest(PatientTypes.submitCommitment, ...member('navigateToGeolocationCheck')),
  latest(PatientTypes.onboardingDeferredEnrolmentComplete, ...member('navigateToCommitmentScreen')),
  latest(PatientTypes.postNotificationsRequest, ...member('requestPostNotifications')),
  latest(PatientTypes.changeEmailRequest, session('authorizeAndChangeEmail')),
  latest(PatientTypes.runStartupAfterChangeEmail, session('runStartupAfterChangeEmail')),
  latest(familyActions.fetchFamilyRequest, ...member('fetchFamily')),
  first(familyActions.adultInviteRequest, ...member('addAdult')),
  every(familyActions.cancelAdultInviteRequest, ...member('removeAdult')),
  first(familyActions.createChildProfileRequest, ...member('createChildProfile')),
  latest(familyActions.updateChildProfileRequest, ...member('updateChildProfile')),

  every(LoggerTypes.triggerEvent, triggerEvent),
  every(LoggerTypes.triggerTrackScreen, triggerTrackScreen),

  latest(AccountLinkingTypes.requestAccountLinking, session('requestAccountLinking')),
  every(NotificationTypes.updateNotificationPreference, ...member('updateNotificationPreference')),
  latest(NotificationTypes.triggerNotificationPermissionModal, session('triggerNotificationPermissionModal')),
  latest(PatientTypes.skipEmailVerification, ...member('navigateWithEmailVerified')),
  latest(PatientTypes.submitHealthProfileCompleted, ...member('submitHealthProfileCompleted')),
];

export function* root(): Routine {
  for (const binding of bindings) yield* fork(binding);
}
