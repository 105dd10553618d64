import { forgetAhead } from '@tessarin/http';
import { _Analytics } from '../../Core/analytics';
import { StartupTypes } from '../../Core/state/app';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { LoggerTypes } from '../../Core/state/logger';
import { selectServiceFeatures } from '../../Home/state/content';
import { getCurrentRouteName, navigate, pop, syncReset } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { flags } from '../../Platform/flags';
import { clearAllQueryParamsAndHash } from '../../Platform/pageAddress';
import { push } from '../../Platform/push';
import { all, call, put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import {
  checkLocationService,
  checkLocationState,
  checkPostNotificationsState,
  requestLocation,
  requestLocationService,
  requestPostNotificationsPermissions,
} from '../devicePermissions';
import { goOnTo, resetTo } from '../goOnTo';
import { runMemberWork } from '../memberWork';
import { mark, markStop } from '../startMarks';
import { selectAccountLinking } from '../state/accountLinking';
import { familyActions } from '../state/family';
import {
  isBasicProfileComplete,
  isCommitmentsRequiredState,
  isHealthProfileEnabledState,
} from '../state/gateSelectors';
import { LoginTypes, PublicComputerType, selectLoginState } from '../state/login';
import { PatientTypes, selectPatientProfile, selectPatientState } from '../state/patient';
import { askForMember } from './askAhead';
import { watchEmailVerificationCheckRequests } from './emailVerification';
import { unchallengedInvitationSearch } from './enrolment';
import { featuresMonitor } from './flags';
import { updateLocation } from './location';
import {
  fetchPenwickV2User,
  fetchProfileData,
  needPatientProfile,
  needUserInfo,
  orLater,
  requestMessagingCredentials,
} from './memberData';
import { registerToken, textChannelExists, videoChannelExists } from './pushDevice';
import { alongside } from './sessionScope';

/**
 * Leads a signed-in member to the tabs. On the way there are gates: screens that some members have to complete first,
 * such as consent. Each function either calls the next one, or shows its gate and ends. When the member has completed
 * the gate, an action starts the next function. No progress is stored, so each run checks every gate again.
 */

export function* startupNavigation(): Routine {
  try {
    yield* passGates();
  } finally {
    // Answers that were requested ahead may be out of date once the member has completed a gate.
    forgetAhead();
  }
}

function* passGates(): Routine {
  yield* put(LoginTypes.setIsLoggingIn(false));
  yield* put(LoggerTypes.log('startupNavigation'));
  // Several gates depend on feature flags.
  yield* featuresMonitor();
  const { customClaims } = yield* select(selectLoginState);
  const { error } = yield* select(selectAccountLinking);
  if (error || customClaims.sso === 'ask-link' || customClaims.sso === 'force-link') return goOnTo('accountLinking');
  yield* navigateWithEmailVerificationCheck();
}

function* navigateWithEmailVerificationCheck(): Routine {
  yield* askForMember();
  yield* needUserInfo();
  const { userInfo } = yield* select(selectPatientState);
  if (!userInfo?.email_verified) {
    markStop('verify email');
    resetTo('verifyEmail');
    return yield* alongside(watchEmailVerificationCheckRequests, enterVerified);
  }
  yield* enterVerified();
}

/** The member's address is verified, so this loads everything that the gates and the tabs need. */
function* enterVerified(): Routine {
  yield* needPatientProfile();
  mark('patient profile fetched');
  const { id } = yield* select(selectPatientProfile);
  if (id) {
    _Analytics.identify(id);
    flags.identify(id);
  }
  mark('email verification checked');
  yield* runMemberWork('identified');
  yield* all({
    services: orLater(fetchPenwickV2User),
    chat: requestMessagingCredentials(),
    push: registerToken(),
  });
  yield* fetchProfileData();
  yield* runMemberWork('loaded');
  mark('Penwick, practitioners and location updated');
  const isBusy = yield* call(flags.booleanVariation, 'important-communication-banner', false);
  yield* put(StartupTypes.setBusierThanUsualBannerVisible(isBusy));
  yield* navigateWithEmailVerified();
}

export function* navigateWithEmailVerified(): Routine {
  const profile = yield* select(selectPatientProfile);
  yield* put(familyActions.fetchFamilyRequest());
  if (profile.hasConsented) {
    mark('consent complete');
    return yield* navigateWithConsent();
  }
  markStop('complete consent');
  goOnTo('consent', { flow: isBasicProfileComplete(profile) ? 'startupFlow' : 'signupFlow' });
}

export function* navigateWithConsent(): Routine {
  const profile = yield* select(selectPatientProfile);
  if (isBasicProfileComplete(profile) && profile.profileSetupStatus !== 'prefilled') {
    mark('profile complete');
    return yield* navigateWithBasicProfile();
  }
  markStop('complete profile');
  resetTo('newProfile');
}

export function* navigateWithBasicProfile(): Routine {
  yield* put(DeeplinkTypes.setReadyToProcess(true));
  const { isOnboarding, profile, challengedInvitationQueue } = yield* select(selectPatientState);
  const isCovered = profile.eligibilityIntervals.length > 0;
  // The member has claimed one coverage and gone back to the profile, but has chosen more invitations.
  if (isOnboarding && isCovered && challengedInvitationQueue.length > 0) {
    return void (yield* put(PatientTypes.challengedInvitationQueueNext()));
  }
  if (!isOnboarding || isCovered) return yield* navigateToHealthProfile();
  navigate('loading', { hideLogo: true });
  if (!(yield* unchallengedInvitationSearch())) yield* navigateToHealthProfile();
}

/** Asks new members about their health. The routine that asks them continues with the next gate. */
export function* navigateToHealthProfile(): Routine {
  const { isOnboarding } = yield* select(selectPatientState);
  if (!isOnboarding || !(yield* select(isHealthProfileEnabledState))) return yield* navigateToCommitmentScreen();
  // The questions take a moment to load. This keeps the member from pressing the last button again.
  navigate('loading', { hideLogo: true });
  yield* runMemberWork('unasked');
}

/** Members who claim or skip coverage get here directly, past the health questions. */
export function* navigateToCommitmentScreen(): Routine {
  const { isOnboarding, healthProfileCompleted } = yield* select(selectPatientState);
  const isUnasked = isOnboarding && !healthProfileCompleted && (yield* select(isHealthProfileEnabledState));
  if (isUnasked) return yield* navigateToHealthProfile();
  if (yield* select(isCommitmentsRequiredState)) return goOnTo('commitment');
  yield* navigateToGeolocationCheck();
  yield* put(PatientTypes.setDisplayCommitmentScreen(false));
}

export function* submitHealthProfileCompleted(): Routine {
  const { isOnboarding } = yield* select(selectPatientState);
  if (isOnboarding) yield* navigateToCommitmentScreen();
  // On Android, a screen still accepts presses while it closes. A second press must not close the next screen.
  else if (getCurrentRouteName() === 'healthProfileConversation') pop();
}

export function* navigateToGeolocationCheck(): Routine {
  const isDenied = (yield* call(checkLocationState)) === 'denied';
  if (isDenied && (yield* select(selectServiceFeatures))('geolocation')) {
    markStop('request geolocation');
    return resetTo('newGeolocation');
  }
  mark(isDenied ? 'geolocation skipped' : 'geolocation granted');
  yield* navigateWithLocationPermission(device.platform !== 'android');
}

function* locationServicesAreOn(): Routine<boolean> {
  try {
    const areOn = yield* call(checkLocationService);
    yield* put(LoggerTypes.log(`Location service enabled: ${areOn}`));
    return areOn;
  } catch {
    // If the device can't tell, the member must still be able to continue.
    return true;
  }
}

function* notificationsAreSettled(): Routine<boolean> {
  const { video, text, status } = yield* all({
    video: call(videoChannelExists),
    text: call(textChannelExists),
    status: call(checkPostNotificationsState),
  });
  return (device.platform === 'android' && video && text) || status === 'granted' || status === 'blocked';
}

/** If an action starts this routine, `checkServices` is that action, and so true. */
export function* navigateWithLocationPermission(checkServices: unknown = true): Routine {
  // The screen was opened from a conversation, so there is no next gate.
  if (getCurrentRouteName() === 'updateGeolocation') return pop();
  if (device.platform === 'android' && checkServices && !(yield* locationServicesAreOn())) {
    markStop('request system geolocation');
    return resetTo('geolocationService');
  }
  if (yield* notificationsAreSettled()) {
    push.requestPermissions();
    return yield* navigateToPublicComputer();
  }
  markStop('push notification permission');
  resetTo('pushNotificationPermission');
}

export function* navigateToPublicComputer(): Routine {
  const { deviceId, publicComputer } = yield* select(selectLoginState);
  if (device.platform !== 'web' || publicComputer !== PublicComputerType.NO_ANSWER) {
    return yield* navigateWithPermission();
  }
  const { userInfo } = yield* select(selectPatientState);
  const known = userInfo?.user_metadata?.devices?.find(({ device_id }) => device_id === deviceId);
  if (!known) return resetTo('publicComputer');
  // The routine that handles this action continues with the next gate.
  const { ANSWERED_YES, ANSWERED_NO } = PublicComputerType;
  yield* put(LoginTypes.submitPublicComputer({ publicComputer: known.is_public ? ANSWERED_YES : ANSWERED_NO }));
}

export function* navigateWithPermission(): Routine {
  const { profile, userInfo } = yield* select(selectPatientState);
  if (profile.mfaRequired && !userInfo?.user_metadata?.mfa_enabled) {
    markStop('Mandatory MFA enforced');
    return resetTo('mandatoryMFAScreen');
  }
  mark('Mandatory MFA check passed');
  yield* navigateWithMandatoryMfa();
}

export function* navigateWithMandatoryMfa(): Routine {
  yield* syncReset({ index: 0, routes: [{ name: 'tabbar' }] });
  yield* put(PatientTypes.setIsOnboarding(false));
  yield* put(DeeplinkTypes.setReadyToProcess(true));
  clearAllQueryParamsAndHash();
  const { path, props } = yield* select((state: RootState) => state.deeplink);
  if (!path) return;
  if (typeof props.second_action === 'string') yield* put(DeeplinkTypes.setDeeplinkPath(props.second_action));
  yield* put(DeeplinkTypes.processDeferredDeeplink());
  mark('process deferred deeplink');
}

export function* requestLocationPermission({ skip }: { skip?: boolean }): Routine {
  if (!skip) {
    const status = yield* call(requestLocation);
    if (device.platform === 'android' && (status === 'denied' || status === 'blocked')) {
      return yield* navigateWithLocationPermission(false);
    }
    yield* alongside(updateLocation);
  }
  yield* navigateWithLocationPermission(true);
}

export function* redirectToLocationService({ skip }: { skip?: boolean }): Routine {
  if (device.platform !== 'android') return yield* navigateWithLocationPermission(true);
  if (!skip) yield* call(requestLocationService);
  yield* alongside(updateLocation);
  yield* navigateWithLocationPermission(!skip);
}

export function* requestPostNotifications(): Routine {
  yield* call(requestPostNotificationsPermissions);
  const status = yield* call(checkPostNotificationsState);
  if (device.platform === 'android' && status === 'granted') push.requestPermissions();
  yield* navigateToPublicComputer();
}
