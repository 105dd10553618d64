import { type HttpResponse, isUnclear } from '@tessarin/http';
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
 * Repeats a request of the ended session until the service has accepted or refused it. `retryUntilAnswered` can't do
 * this, because it uses the tokens in the store, which have been deleted or belong to the next member.
 */
function* untilAnswered<Answer extends HttpResponse>(ask: () => Promise<Answer>): Routine<Answer> {
  for (let failures = 1; ; failures += 1) {
    const answer = yield* call(ask);
    if (answer.ok || !isUnclear(answer)) return answer as Answer;
    yield* nextChance(failures);
  }
}

type Renewal = ReturnType<typeof renewalUnderWay>;

/** Unregisters the device. Sessions often end after their token has expired, so this may need a new one. */
function* unregisterPushToken({ accessToken, refreshToken }: LoginState, underWay: Renewal): Routine {
  const ask = (token: string | null) =>
    untilAnswered(() => inTurn(PushDevicesClient.create({ accessToken: token }).unregisterPushToken));
  if ((yield* ask(accessToken)).status !== 401) return;
  // If a renewal was running, it has used up the refresh token, so take its result.
  const renewed = (yield* call(() => underWay)) ?? (yield* untilAnswered(() => AuthClient.renewAuth({ refreshToken })));
  if (renewed.accessToken) yield* ask(renewed.accessToken);
}

/** Stops sending the member's messages to this device, unless the next member has already registered it. */
function* releaseDevice(tokens: LoginState, underWay: Renewal): Routine {
  yield* race({ released: unregisterPushToken(tokens, underWay), taken: take(StartupTypes.setPushTokenSuccess.type) });
}

/** Removes all data about the member. The first action stops all routines that run for the member. */
export function* endSession(reason: string | undefined): Routine {
  yield* put(LoginTypes.sessionEnded());
  const tokens = takeEndingTokens();
  yield* put(LoginTypes.setIsLoggingOut(true));
  yield* put(LoggerTypes.log('Disconnect and logout...'));
  _Analytics.trackStructuredEvent('Logout', reason || 'Unknown logout reason');
  // Runs separately, so that the member's data disappears from the screen at once.
  if (tokens) yield* spawn(releaseDevice, tokens, renewalUnderWay());
  // The last client of the directory is cached together with its token, so a client without a token replaces it.
  PractitionersInfoClient.create({ accessToken: null });
  yield* put(StartupTypes.forgetMember());
  yield* put(PatientTypes.patientProfileClear());
  yield* put(PatientTypes.setChangeEmailToken({}));
  yield* put(familyActions.familyClear());
  yield* put(DeeplinkTypes.setReadyToProcess(false));
  // A link that has opened may still be stored, and can contain personal data. A link that has led to a sign-in is kept
  // for the next try.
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
    // Members may close the page when they see the welcome screen, so the tokens must be deleted before it opens.
    yield* call(forgetTokens);
    resetTo('welcome');
    // Other tabs then read the tokens again.
    tabs.tell(SIGNED_OUT);
  } catch (error) {
    yield* put(LoggerTypes.error(`Error while logging out ${describeFailure(error)}`));
  } finally {
    yield* put(LoginTypes.setIsLoggingOut(false));
  }
}
