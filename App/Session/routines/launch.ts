import { I18n } from '../../I18n/I18n';
import { alert } from '../../Platform/alert';
import { clock } from '../../Platform/clock';
import { device } from '../../Platform/device';
import { put, type Routine, select } from '../../Store/effects';
import { markStop } from '../startMarks';
import { LoginTypes, selectLoginState } from '../state/login';
import { selectPatientProfile } from '../state/patient';
import { checkAppLock } from './appLock';
import { askForAll } from './askAhead';
import { startupNavigation } from './gates';
import { requestMessagingCredentials } from './memberData';
import { checkPublicComputer } from './publicComputer';
import { whileSignedIn } from './sessionScope';
import { logout } from './signOut';
import { renewAuth } from './tokens';

/** If an employer limits sessions, they can continue for this long after the access token has expired. */
export const FORCED_SESSION_INACTIVITY_TIME_MILLIS = 3 * 60 * 60 * 1000;

/** Signs the member out after a long absence if their employer requires it. Returns whether it did. */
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

function* enterApp(): Routine {
  askForAll();
  yield* renewAuth();
  yield* put(LoginTypes.startRefreshAuthPoll());
  yield* startupNavigation();
  markStop('Startup navigation finished');
  yield* requestMessagingCredentials();
}

/** Continues a stored session. */
export function* launchStartupSequence(): Routine {
  yield* whileSignedIn(enterApp);
}

/** Checks whether the stored session may continue, and then does so. */
export function* resumeSession(): Routine {
  if (yield* forcedSessionInactivity()) return markStop('Forced session inactivity');
  if (device.platform === 'web') {
    yield* checkPublicComputer();
    yield* launchStartupSequence();
  } else {
    yield* checkAppLock(launchStartupSequence);
  }
}
