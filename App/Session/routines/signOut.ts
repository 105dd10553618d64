import { _Analytics } from '../../Core/analytics';
import { StartupTypes } from '../../Core/state/app';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { LoggerTypes } from '../../Core/state/logger';
import { _Sprig } from '../../Core/surveys';
import { navigation } from '../../Navigation/navigation';
import { tabs } from '../../Platform/tabs';
import { AuthClient } from '../../Services/authClient';
import { describeFailure } from '../../Services/describeFailure';
import { PractitionersInfoClient } from '../../Services/practitionersInfo';
import { PushDevicesClient } from '../../Services/pushDevicesApi';
import { call, put, type Routine, spawn } from '../../Store/effects';
import { takeEndingToken } from '../endingToken';
import { familyActions } from '../state/family';
import { LoginTypes } from '../state/login';
import { PatientTypes } from '../state/patient';
import { SIGNED_OUT } from './otherTabs';
import { inTurn } from './pushDevice';
import { forgetTokens } from './tokens';

const unregisterPushToken = (accessToken: string) =>
  inTurn(() => PushDevicesClient.create({ accessToken }).unregisterPushToken());

/** Leaves nothing of the member behind. What runs for the member stops on the first action. */
export function* endSession(reason: string | undefined): Routine {
  yield* put(LoginTypes.sessionEnded());
  const accessToken = takeEndingToken();
  yield* put(LoginTypes.setIsLoggingOut(true));
  yield* put(LoggerTypes.log('Disconnect and logout...'));
  _Analytics.trackStructuredEvent('Logout', reason || 'Unknown logout reason');
  // Nobody should have to wait for this before the screen is empty.
  if (accessToken) yield* spawn(unregisterPushToken, accessToken);
  // The last client of the directory is kept, and its token with it: one without a token takes its place.
  PractitionersInfoClient.create({ accessToken: null });
  yield* put(StartupTypes.setAppLockToggle(false));
  yield* put(PatientTypes.patientProfileClear());
  yield* put(PatientTypes.setChangeEmailToken({}));
  yield* put(familyActions.familyClear());
  yield* put(DeeplinkTypes.setReadyToProcess(false));
  // A link that was followed but is still kept can name the member.
  yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
  yield* put(LoginTypes.stopRefreshAuthPoll());
  _Sprig.logout();
  _Analytics.detachEntity('tenant');
}

/** Signs the member out and shows the welcome screen. */
export function* logout({ reason }: { reason?: string } = {}): Routine {
  try {
    yield* endSession(reason);
    AuthClient.logout();
    navigation.reset({ index: 0, routes: [{ name: 'welcome' }] });
    // Other tabs read the tokens anew when they hear of it.
    yield* call(forgetTokens);
    tabs.tell(SIGNED_OUT);
  } catch (error) {
    yield* put(LoggerTypes.error(`Error while logging out ${describeFailure(error)}`));
  } finally {
    yield* put(LoginTypes.setIsLoggingOut(false));
  }
}
