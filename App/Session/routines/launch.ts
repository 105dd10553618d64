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

/** How long after its access token has expired a session may be taken up again, where an employer limits it. */
export const FORCED_SESSION_INACTIVITY_TIME_MILLIS = 3 * 60 * 60 * 1000;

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

function* enterApp(): Routine {
  askForAll();
  yield* renewAuth();
  yield* put(LoginTypes.startRefreshAuthPoll());
  yield* startupNavigation();
  markStop('Startup navigation finished');
  yield* requestMessagingCredentials();
}

/** A stored session becomes a living one. */
export function* launchStartupSequence(): Routine {
  yield* whileSignedIn(enterApp);
}

/** Takes up the session that the last run has left. */
export function* resumeSession(): Routine {
  if (yield* forcedSessionInactivity()) return markStop('Forced session inactivity');
  if (device.platform === 'web') {
    yield* checkPublicComputer();
    yield* launchStartupSequence();
  } else {
    yield* checkAppLock(launchStartupSequence);
  }
}
