import { AppConfig } from '../../Config/AppConfig';
import { _Analytics, LAUNCH_CATEGORY } from '../../Core/analytics';
import { StartupTypes } from '../../Core/state/app';
import { AppSessionTypes } from '../../Core/state/appSession';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { LoggerTypes } from '../../Core/state/logger';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigation } from '../../Navigation/navigation';
import { alert } from '../../Platform/alert';
import { clock } from '../../Platform/clock';
import { device } from '../../Platform/device';
import { flags } from '../../Platform/flags';
import { uptime } from '../../Platform/uptime';
import { call, put, type Routine, select, spawn } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { familyActions } from '../state/family';
import { LoginTypes, selectLoginState, TOKEN_VERSION } from '../state/login';
import { PatientTypes, selectPatientProfile, selectPatientState } from '../state/patient';
import { checkAppLock, enableAppLock } from './appLock';
import { watchDeeplinkRequests } from './deepLinks';
import { featuresMonitor, getUpdateMetadata } from './flags';
import { startupNavigation } from './gates';
import { updateLocation } from './location';
import { fetchUserInfo, requestMessagingCredentials } from './memberData';
import { checkPublicComputer } from './publicComputer';
import { registerToken } from './pushDevice';
import { alongside } from './sessionScope';
import { logout } from './signOut';
import { renewAuth } from './tokens';

/** How long after its access token has expired a session may be taken up again, where an employer limits it. */
export const FORCED_SESSION_INACTIVITY_TIME_MILLIS = 3 * 60 * 60 * 1000;

const markStop = (label: string) => _Analytics.trackLoadingTime({ action: LAUNCH_CATEGORY.EXIT, label });
const resetTo = (name: string) => navigation.reset({ index: 0, routes: [{ name }] });

/** Compares dotted version numbers; a missing part counts as 0. */
export function isLowerVersion(installed: string, wanted: string): boolean {
  const [one, other] = [installed, wanted].map((version) =>
    version.split('.').map((part) => Number.parseInt(part, 10) || 0),
  );
  const length = Math.max(one?.length ?? 0, other?.length ?? 0);
  for (let index = 0; index < length; index += 1) {
    const difference = (one?.[index] ?? 0) - (other?.[index] ?? 0);
    if (difference !== 0) return difference < 0;
  }
  return false;
}

export function* appVersionIsSupported(): Routine<boolean> {
  if (device.platform === 'web') return true;
  type Supported = { ios?: { min_version?: string } } | null;
  const supported = yield* call(flags.jsonVariation<Supported>, `${AppConfig.BRAND_ID}-supported-version`, null);
  const wanted = supported?.ios?.min_version;
  return !wanted || !isLowerVersion(device.getVersion(), wanted);
}

/** Signs out a member whose employer asks for it after a long absence. Answers whether it did. */
export function* forcedSessionInactivity(): Routine<boolean> {
  const { forcedSessionInactivityRequired } = yield* select(selectPatientProfile);
  const { tokenExpiration } = yield* select(selectLoginState);
  const absence = clock.now() - (tokenExpiration ?? 0);
  if (!forcedSessionInactivityRequired || absence <= FORCED_SESSION_INACTIVITY_TIME_MILLIS) return false;
  yield* logout({ reason: 'Forced session inactivity' });
  alert(
    I18n.t('Common.forcedSessionInactivity.alertTitle'),
    I18n.t('Common.forcedSessionInactivity.alertDescription'),
    undefined,
    { cancelable: false },
  );
  return true;
}

/** A stored session becomes a living one. */
export function* launchStartupSequence(): Routine {
  yield* renewAuth();
  yield* put(LoginTypes.startRefreshAuthPoll());
  yield* startupNavigation();
  markStop('Startup navigation finished');
  yield* requestMessagingCredentials();
}

let isWatchingLinks = false;

function* start(): Routine {
  _Analytics.trackLoadingTime({ action: LAUNCH_CATEGORY.START });
  yield* put(LoggerTypes.log('Startup'));
  yield* put(LoginTypes.setIsLoggingIn(false));
  yield* put(PatientTypes.setChangeEmailToken({}));
  yield* spawn(getUpdateMetadata);
  yield* featuresMonitor();

  if (!(yield* appVersionIsSupported())) {
    markStop('Not supported');
    return resetTo('unsupportedVersion');
  }
  const { tokenVersion, accessToken } = yield* select(selectLoginState);
  if (tokenVersion !== TOKEN_VERSION) {
    yield* put(LoginTypes.logout('Forced logged out based on store token version'));
    return;
  }
  if (!isWatchingLinks) {
    isWatchingLinks = true;
    yield* spawn(watchDeeplinkRequests);
    _Analytics.trackLoadingTime({ action: 'deeplink request watched' });
  }
  if (!accessToken) {
    yield* put(StartupTypes.setAppLockToggle(false));
    markStop('Welcome redirection');
    return resetTo('welcome');
  }
  if (yield* forcedSessionInactivity()) return markStop('Forced session inactivity');
  if (device.platform === 'web') {
    yield* checkPublicComputer();
    yield* launchStartupSequence();
  } else {
    yield* checkAppLock(launchStartupSequence);
  }
}

/** Decides what the member sees first. A sign-out starts it as well, only to cancel a start that is still going on. */
export function* startup({ type }: { type: string }): Routine {
  if (type === LoginTypes.logout.type) return;
  try {
    yield* start();
  } catch (error) {
    yield* put(AppSessionTypes.setSystemError(error, true));
    markStop('System error');
  }
}

/** A start that found no network stands on the loading screen; it goes on as soon as there is a chance that it can. */
function* resumeStart(): Routine<boolean> {
  const { accessToken, isLoggingIn } = yield* select(selectLoginState);
  if (getCurrentRouteName() !== 'loading' || !accessToken || isLoggingIn) return false;
  yield* put(StartupTypes.startup());
  return true;
}

export function* gotoBackground(): Routine {
  const { accessToken } = yield* select(selectLoginState);
  if (!accessToken) return;
  const now = yield* call(uptime);
  yield* put(LoggerTypes.log(`About to set background timestamp ${now}`));
  yield* put(AppSessionTypes.setAppBackgroundedTimestamp(now));
  yield* put(LoginTypes.stopRefreshAuthPoll());
}

/** Without a session nothing of a member may be left. */
function* clearMember(): Routine {
  yield* put(PatientTypes.patientProfileClear());
  yield* put(familyActions.familyClear());
  yield* put(DeeplinkTypes.setReadyToProcess(false));
  _Sprig.logout();
  yield* put(LoginTypes.clearState());
  yield* put(LoginTypes.stopRefreshAuthPoll());
}

function* refreshSession(): Routine {
  yield* call(flags.start);
  yield* renewAuth();
  yield* fetchUserInfo((yield* select(selectLoginState)).accessToken);
  const { userInfo } = yield* select(selectPatientState);
  if (!userInfo?.email_verified) return;
  yield* put(PatientTypes.patientProfileFetchRequest());
  yield* alongside(updateLocation);
  yield* runMemberWork('returned');
  yield* registerToken();
  yield* spawn(getUpdateMetadata);
}

export function* gotoForeground(): Routine {
  const { accessToken, isLoggingIn } = yield* select(selectLoginState);
  // Coming back from the sign-in page.
  if (isLoggingIn) return;
  if (!accessToken) return yield* clearMember();
  if (yield* forcedSessionInactivity()) return;
  // Before anything that needs the network: flight mode must not open the lock.
  if (yield* enableAppLock()) return;
  if (yield* resumeStart()) return;
  try {
    yield* refreshSession();
  } catch {
    // The next return, or the poll, tries again.
  } finally {
    const { accessToken: stillHeld } = yield* select(selectLoginState);
    if (stillHeld) yield* put(LoginTypes.startRefreshAuthPoll());
  }
}

/** The network is there again. */
export function* setIsConnected({ isConnected }: { isConnected: boolean | null }): Routine {
  if (!isConnected) return;
  if (yield* resumeStart()) return;
  yield* runMemberWork('online');
}
