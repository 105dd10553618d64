import { _Sprig } from '../../Core/surveys';
import { AuthClient } from '../../Services/authClient';
import { MattermostApi } from '../../Services/chatApi';
import { CoreDataApi } from '../../Services/coreDataApi';
import type { JsonApiError } from '../../Services/memberRecords';
import { all, call, delay, put, type Routine, select } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { LoginTypes, selectAccessToken, selectLoginState } from '../state/login';
import { PatientTypes, selectPatientProfile, selectPatientState } from '../state/patient';
import { readUnchanged } from './changes';
import { fetchFamily } from './family';
import { updateLocation } from './location';
import { memberService } from './memberServices';
import { fetchNotificationPreferences } from './notificationPreferences';
import { retryUntilAnswered } from './retryUntilAnswered';
import { alongside, atLeisure, endBrokenSession, nextChance } from './sessionScope';
import { renewWhenDue } from './tokens';

const RETRIES = 10;
const RETRY_MILLISECONDS = 1500;

const reasonOf = (what: string, error: unknown, accessToken: string | null) =>
  `Failed ${what}: ${(error as Error)?.message}. Token status: ${accessToken ? 'truthy' : 'falsy'}`;

/**
 * Loads data without which the app can't open. Unlike `retryUntilAnswered`, it ends the session after ten failures, so
 * that the member sees an error instead of an endless start.
 */
function* askOrEndSession(what: string, ask: () => Routine): Routine {
  for (let attempt = 0; ; ) {
    const accessToken = yield* select(selectAccessToken);
    try {
      // The token may have expired while the app was waiting or the device was asleep.
      yield* renewWhenDue();
      return yield* ask();
    } catch (error) {
      // Failures without a network don't count, because the service may work.
      if ((yield* select(({ appSession }) => appSession.isConnected)) === false) {
        yield* nextChance();
        continue;
      }
      if (attempt === RETRIES) {
        yield* endBrokenSession(reasonOf(what, error, accessToken));
        throw error;
      }
      attempt += 1;
      yield* delay(RETRY_MILLISECONDS);
    }
  }
}

/**
 * Reads whether the member's address is verified, the second factor, and the remembered devices. Returns whether the
 * provider has answered. If not, for example during an outage, the stored data is kept.
 */
export function* fetchUserInfo(): Routine<boolean> {
  const accessToken = yield* select(selectAccessToken);
  yield* put(PatientTypes.userInfoFetchRequest());
  try {
    yield* put(PatientTypes.userInfoFetchSuccess(yield* call(AuthClient.getUserInfo, { accessToken })));
    return true;
  } catch (error) {
    const isRefused = [401, 403].includes(Number((error as Error).cause));
    if (isRefused) yield* put(PatientTypes.userInfoFetchFailure(error));
    return isRefused;
  }
}

/** For the gates. Without an answer, they would ask members to verify an address that is already verified. */
export function* needUserInfo(): Routine {
  if (!(yield* fetchUserInfo())) yield* retryUntilAnswered(fetchUserInfo);
}

/** Reads the member's record. An unreadable answer ends the session, and after a refusal the stored record is kept. */
export function* fetchPatientProfile(): Routine {
  const accessToken = yield* select(selectAccessToken);
  try {
    const api = CoreDataApi.create(accessToken);
    const member = yield* readUnchanged(api.getPatient, [
      PatientTypes.patientProfileUpdateSuccess,
      PatientTypes.patientProfileGiveConsentSuccess,
    ]);
    const profile = member.data?.data;
    if (profile) {
      yield* put(PatientTypes.patientProfileFetchSuccess(profile));
      if (profile.id) _Sprig.setUserIdentifier(profile.id);
    } else {
      yield* put(PatientTypes.patientProfileFetchFailure(null));
    }
  } catch (error) {
    const reason = reasonOf('fetching patient', error, accessToken);
    yield* put(PatientTypes.patientProfileFetchFailure(reason));
    yield* endBrokenSession(reason);
    throw error;
  }
}

function* fetchUnknownProfile(): Routine {
  yield* fetchPatientProfile();
  const { id } = yield* select(selectPatientProfile);
  if (!id) throw new Error('No answer');
}

/**
 * For the gates, which would ask for all data again if there were no record. If the service doesn't answer, a stored
 * record is enough.
 */
export function* needPatientProfile(): Routine {
  yield* askOrEndSession('fetching patient', fetchUnknownProfile);
}

/** Whether the service has said that it has no data for the member. Other failures say nothing about the member. */
const isRefusal = (error: unknown) => [403, 404].includes(Number((error as JsonApiError).status));

/**
 * Reads the services that the member may use; after any failure there are none. Returns whether the service has
 * answered.
 */
export function* fetchPenwickV2User(): Routine<boolean> {
  yield* put(PatientTypes.penwickV2UserFetchRequest());
  try {
    const api = yield* memberService();
    const { id = '' } = yield* select(selectPatientProfile);
    const user = yield* call(api.getPenwickV2User, id);
    yield* put(PatientTypes.penwickV2UserFetchSuccess(user));
    yield* put(PatientTypes.patientCreditCardFetchSuccess(user.creditCard));
    return true;
  } catch (error) {
    yield* put(PatientTypes.penwickV2UserFetchFailure(isRefusal(error)));
    return isRefusal(error);
  }
}

function* readEligibilities(): Routine {
  const api = yield* memberService();
  const { id = '' } = yield* select(selectPatientProfile);
  const eligibilities = yield* call(api.getPenwickV2UserEligibilities, id);
  yield* put(PatientTypes.penwickV2UserEligibilitiesFetchSuccess(eligibilities));
}

/** Reads which employers cover the member. Returns whether the service has answered. */
export function* fetchPenwickV2UserEligibilities(): Routine<boolean> {
  yield* put(PatientTypes.penwickV2UserEligibilitiesFetchRequest());
  try {
    yield* readEligibilities();
    return true;
  } catch (error) {
    yield* put(PatientTypes.penwickV2UserEligibilitiesFetchFailure());
    return isRefusal(error);
  }
}

/**
 * Reads the coverage again during a session. A failure keeps the old one, so that a required second factor stays
 * required.
 */
export function* updateEligibilities(): Routine<boolean> {
  try {
    yield* readEligibilities();
    return true;
  } catch (error) {
    return isRefusal(error);
  }
}

function* recover(ask: () => Routine<boolean>): Routine {
  yield* retryUntilAnswered(ask);
  yield* runMemberWork('enrolled');
}

/** Waits only for the first attempt. If it isn't answered, the request is repeated in the background. */
export function* orLater(ask: () => Routine<boolean>): Routine {
  if (!(yield* ask())) yield* alongside(recover, ask);
}

function* fetchChatUser(): Routine {
  const user = yield* call(MattermostApi.create(yield* select(selectAccessToken)).getMe);
  yield* put(LoginTypes.setMessagingCredentials(user));
  yield* runMemberWork('chatReady');
}

/**
 * Reads the member's id on the chat server, but only if their address is verified and their account is linked. The
 * server refuses others, and that must not end their session.
 */
export function* requestMessagingCredentials(): Routine {
  const { customClaims } = yield* select(selectLoginState);
  const { userInfo } = yield* select(selectPatientState);
  if (!userInfo?.email_verified || (customClaims.sso && customClaims.sso !== 'linked')) return;
  yield* askOrEndSession('requesting messaging credentials', fetchChatUser);
}

export function* fetchMedicalIdUrl(): Routine {
  const response = yield* call(CoreDataApi.create(yield* select(selectAccessToken)).getPatientMedicalIdURL);
  const url = response.data?.data?.url;
  if (response.ok && url) yield* put(PatientTypes.patientProfileMedicalIdFetchSuccess(url));
  else yield* put(PatientTypes.patientProfileMedicalIdFetchFailure(response));
}

/** Loads the data that all features use. Waits only for what the gates and the tabs need. */
export function* fetchProfileData(): Routine {
  const { idCard } = yield* select(selectPatientProfile);
  yield* alongside(atLeisure, fetchFamily);
  yield* alongside(atLeisure, updateLocation);
  if (idCard) yield* alongside(atLeisure, fetchMedicalIdUrl);
  yield* all({
    eligibilities: orLater(fetchPenwickV2UserEligibilities),
    preferences: fetchNotificationPreferences(),
    features: runMemberWork('loading'),
  });
}
