import { isUnanswered } from '@tessarin/http';
import { _Analytics } from '../../Core/analytics';
import { StartupTypes } from '../../Core/state/app';
import { DeeplinkTypes } from '../../Core/state/deeplink';
import { LoggerTypes } from '../../Core/state/logger';
import { _Sprig } from '../../Core/surveys';
import { filePicker } from '../../Platform/filePicker';
import { push } from '../../Platform/push';
import { tabs } from '../../Platform/tabs';
import { AuthClient } from '../../Services/authClient';
import { describeFailure } from '../../Services/describeFailure';
import { PractitionersInfoClient } from '../../Services/practitionersInfo';
import { PushDevicesClient } from '../../Services/pushDevicesApi';
import { call, put, type Routine, race, spawn, take } from '../../Store/effects';
import { takeEndingTokens } from '../endingToken';
import { resetTo } from '../goOnTo';
import { familyActions } from '../state/family';
import { type LoginState, LoginTypes } from '../state/login';
import { PatientTypes } from '../state/patient';
import { SIGNED_OUT } from './otherTabs';
import { inTurn } from './pushDevice';
import { nextChance } from './sessionScope';
import { forgetTokens, renewalUnderWay } from './tokens';

/**
 * Repeats a request of the ended session until it is answered. `retryUntilAnswered` can't do this: it works with the tokens
 * in the store, which are gone by now or belong to the next member.
 */
function* untilAnswered<Answer extends { problem?: unknown }>(ask: () => Promise<Answer>): Routine<Answer> {
  for (let failures = 1; ; failures += 1) {
    const answer = yield* call(ask);
    if (!isUnanswered(answer.problem)) return answer as Answer;
    yield* nextChance(failures);
  }
}

type Renewal = ReturnType<typeof renewalUnderWay>;

/** Many a session ends long after its token has expired: refused with it, the removal is asked for with a new one. */
function* unregisterPushToken({ accessToken, refreshToken }: LoginState, underWay: Renewal): Routine {
  const ask = (token: string | null) =>
    untilAnswered(() => inTurn(PushDevicesClient.create({ accessToken: token }).unregisterPushToken));
  if ((yield* ask(accessToken)).status !== 401) return;
  // A renewal that was going on has used the refresh token up.
  const renewed = (yield* call(() => underWay)) ?? (yield* untilAnswered(() => AuthClient.renewAuth({ refreshToken })));
  if (renewed.accessToken) yield* ask(renewed.accessToken);
}

/** Has this device taken off the member's messages, unless it is on the next one's already. */
function* releaseDevice(tokens: LoginState, underWay: Renewal): Routine {
  yield* race({ released: unregisterPushToken(tokens, underWay), taken: take(StartupTypes.setPushTokenSuccess.type) });
}

/** Leaves nothing of the member behind. What runs for the member stops on the first action. */
export function* endSession(reason: string | undefined): Routine {
  yield* put(LoginTypes.sessionEnded());
  const tokens = takeEndingTokens();
  yield* put(LoginTypes.setIsLoggingOut(true));
  yield* put(LoggerTypes.log('Disconnect and logout...'));
  _Analytics.trackStructuredEvent('Logout', reason || 'Unknown logout reason');
  // Nobody should have to wait for this before the screen is empty.
  if (tokens) yield* spawn(releaseDevice, tokens, renewalUnderWay());
  // The last client of the directory is kept, and its token with it: one without a token takes its place.
  PractitionersInfoClient.create({ accessToken: null });
  yield* put(StartupTypes.setAppLockToggle(false));
  yield* put(StartupTypes.setPersistedLoginId(null));
  yield* put(PatientTypes.patientProfileClear());
  yield* put(PatientTypes.setChangeEmailToken({}));
  yield* put(familyActions.familyClear());
  yield* put(DeeplinkTypes.setReadyToProcess(false));
  // A link that was followed but is still kept can name the member. One that led to a sign-in waits for the next try.
  if (tokens) yield* put(DeeplinkTypes.processDeferredDeeplinkSuccess());
  yield* put(LoginTypes.stopRefreshAuthPoll());
  push.dismissAll();
  _Sprig.logout();
  _Analytics.detachEntity('tenant');
  filePicker.forget?.();
}

/** Signs the member out and shows the welcome screen. */
export function* logout({ reason }: { reason?: string } = {}): Routine {
  try {
    yield* endSession(reason);
    AuthClient.logout();
    // Whoever sees the welcome may close the page: nothing may be left then that signs the member in again.
    yield* call(forgetTokens);
    resetTo('welcome');
    // Other tabs read the tokens anew when they hear of it.
    tabs.tell(SIGNED_OUT);
  } catch (error) {
    yield* put(LoggerTypes.error(`Error while logging out ${describeFailure(error)}`));
  } finally {
    yield* put(LoginTypes.setIsLoggingOut(false));
  }
}
