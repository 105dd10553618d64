import { AppConfig } from '../../Config/AppConfig';
import { LAUNCH_CATEGORY } from '../../Core/analytics';
import { StartupTypes } from '../../Core/state/app';
import { AppSessionTypes } from '../../Core/state/appSession';
import { LoggerTypes } from '../../Core/state/logger';
import { device } from '../../Platform/device';
import { flags } from '../../Platform/flags';
import { call, put, type Routine, select, spawn } from '../../Store/effects';
import { resetTo } from '../goOnTo';
import { isStarting } from '../locks';
import { sessionCode } from '../sessionCode';
import { mark, markStop } from '../startMarks';
import { LoginTypes, selectAccessToken, selectLoginState, TOKEN_VERSION } from '../state/login';
import { PatientTypes } from '../state/patient';
import { featuresMonitor, getUpdateMetadata } from './flags';
import { atLeisure, nextChance } from './sessionScope';

/** Compares version numbers such as "9.2.1". Missing parts count as 0. */
function isLowerVersion(installed: string, wanted: string): boolean {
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
  type Supported = { ios?: { min_version?: unknown } } | null;
  const supported = yield* call(flags.jsonVariation<Supported>, `${AppConfig.BRAND_ID}-supported-version`, null);
  const wanted = supported?.ios?.min_version;
  // The flag may contain 9.2 as a number.
  return !wanted || !isLowerVersion(device.getVersion(), String(wanted));
}

let isWatching = false;

function* watch(failures = 1): Routine {
  try {
    const { watchActivity, watchDeeplinkRequests } = yield* call(sessionCode);
    yield* spawn(watchActivity);
    yield* spawn(watchDeeplinkRequests);
  } catch {
    yield* nextChance(failures);
    yield* watch(failures + 1);
  }
}

function* start(): Routine {
  mark(LAUNCH_CATEGORY.START);
  yield* put(LoggerTypes.log('Startup'));
  yield* put(LoginTypes.setIsLoggingIn(false));
  yield* put(PatientTypes.setChangeEmailToken({}));
  yield* spawn(getUpdateMetadata);
  // Browsers need no flags before the member has signed in, and the gates wait for them anyway.
  if (device.platform === 'web') yield* spawn(featuresMonitor);
  else yield* featuresMonitor();

  if (!(yield* appVersionIsSupported())) {
    markStop('Not supported');
    return resetTo('unsupportedVersion');
  }
  const { tokenVersion, accessToken } = yield* select(selectLoginState);
  if (tokenVersion !== TOKEN_VERSION) {
    yield* put(LoginTypes.logout('Forced logged out based on store token version'));
    return;
  }
  if (!isWatching) {
    isWatching = true;
    yield* spawn(atLeisure, watch);
    mark('deeplink request watched');
  }
  if (!accessToken) {
    // If the app was closed during a sign-out, some data about the member may still be stored.
    yield* put(LoginTypes.sessionEnded());
    yield* put(StartupTypes.forgetMember());
    markStop('Welcome redirection');
    return resetTo('welcome');
  }
  const { resumeSession } = yield* call(sessionCode);
  yield* resumeSession();
}

/** The number of failed starts since the last successful one. */
let failedStarts = 0;

/** Decides what the member sees first. A sign-out calls this as well, only to cancel a start that is still running. */
export function* startup({ type }: { type: string }): Routine {
  if (type === LoginTypes.logout.type) return;
  try {
    yield* start();
    failedStarts = 0;
  } catch (error) {
    failedStarts += 1;
    yield* put(AppSessionTypes.setSystemError(error, true));
    markStop('System error');
    yield* nextChance(failedStarts);
    if ((yield* select(selectAccessToken)) && isStarting()) yield* put(StartupTypes.startup());
  }
}
