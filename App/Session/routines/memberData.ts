import { _Sprig } from '../../Core/surveys';
import { AuthClient } from '../../Services/authClient';
import { MattermostApi } from '../../Services/chatApi';
import { CoreDataApi } from '../../Services/coreDataApi';
import type { JsonApiError } from '../../Services/memberRecords';
import { all, call, delay, put, type Routine, select } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { LoginTypes, selectAccessToken, selectLoginState } from '../state/login';
import { PatientTypes, selectPatientProfile, selectPatientState } from '../state/patient';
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
 * For answers without which the app can't open. Unlike `retryUntilAnswered`, it ends the session after ten failures, so that
 * the member sees an error instead of an endless start.
 */
function* askOrEndSession(what: string, ask: () => Routine): Routine {
  for (let attempt = 0; ; ) {
    const accessToken = yield* select(selectAccessToken);
    try {
      // A wait for the network, or a sleeping device, can outlast the access token.
      yield* renewWhenDue();
      return yield* ask();
    } catch (error) {
      // Failures without a network don't count: they say nothing about the service.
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
 * What the identity provider knows: whether the address is verified, the second factor, the remembered devices. Answers
 * whether the provider has spoken: a lost answer, an outage or a crowd there says nothing about the member, and takes
 * nothing away that is known of them.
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

/** For the gates, which would ask a member for the verification of an address that was verified long ago. */
export function* needUserInfo(): Routine {
  if (!(yield* fetchUserInfo())) yield* retryUntilAnswered(fetchUserInfo);
}

/** The member's record. An answer that can't be read ends the session; a refused one leaves what is stored. */
export function* fetchPatientProfile(): Routine {
  const accessToken = yield* select(selectAccessToken);
  try {
    const api = CoreDataApi.create(accessToken);
    const member = yield* call(api.getPatient);
    const profile = member.data?.data;
    if (profile) {
      yield* put(PatientTypes.patientProfileFetchSuccess(profile));
      if (profile.id) _Sprig.setUserIdentifier(profile.id);
    } else {
      // Without an error: the photo-ID screen would take it for its own.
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
 * For the gates, which would ask for everything anew if they had no record to judge by. One that is known already may
 * stand in for an answer that has not come.
 */
export function* needPatientProfile(): Routine {
  yield* askOrEndSession('fetching patient', fetchUnknownProfile);
}

/** The member service doesn't know the member, or has nothing for them. Any other failure says nothing about them. */
const isRefusal = (error: unknown) => [403, 404].includes(Number((error as JsonApiError).status));

/** The services that the member may use. Whatever goes wrong, there are none. Answers whether the service has spoken. */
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

/** Through whom the member is covered. Answers whether the service has spoken. */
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
 * Reads the coverage again in the middle of a session. A failure changes nothing: an employer that asks for a second factor
 * still does.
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

/** Waits for the first try only. A lost answer is asked for again, while the member goes on without it. */
export function* orLater(ask: () => Routine<boolean>): Routine {
  if (!(yield* ask())) yield* alongside(recover, ask);
}

function* fetchChatUser(): Routine {
  const user = yield* call(MattermostApi.create(yield* select(selectAccessToken)).getMe);
  yield* put(LoginTypes.setMessagingCredentials(user));
  yield* runMemberWork('chatReady');
}

/**
 * Who the member is on the chat server. Only for members whose address is verified and whose account is linked: the
 * server refuses all others, and that must not end their session.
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

/** What every feature reads of the member. Waits only for what the gates and the tabs need. */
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
