import { _Sprig } from '../../Core/surveys';
import { AuthClient } from '../../Services/authClient';
import { MattermostApi } from '../../Services/chatApi';
import { CoreDataApi } from '../../Services/coreDataApi';
import { all, call, delay, put, type Routine, select } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { LoginTypes, selectAccessToken, selectLoginState } from '../state/login';
import { PatientTypes, selectPatientProfile, selectPatientState } from '../state/patient';
import { fetchFamily } from './family';
import { updateLocation } from './location';
import { memberService } from './memberServices';
import { fetchNotificationPreferences } from './notificationPreferences';
import { alongside, atLeisure, endBrokenSession, nextChance } from './sessionScope';
import { renewWhenDue } from './tokens';

const RETRIES = 10;
const RETRY_MILLISECONDS = 1500;

const reasonOf = (what: string, error: unknown, accessToken: string | null) =>
  `Failed ${what}: ${(error as Error)?.message}. Token status: ${accessToken ? 'truthy' : 'falsy'}`;

/** Asks until there is an answer, and ends the session when there is none for long: the app can't do without it. */
function* persistently(what: string, ask: () => Routine): Routine {
  for (let attempt = 0; ; ) {
    const accessToken = yield* select(selectAccessToken);
    try {
      // Without a network, or asleep, the wait can outlast the token.
      yield* renewWhenDue();
      return yield* ask();
    } catch (error) {
      // A tunnel is no fault of the service.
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
 * whether the provider has spoken: a lost answer, or an outage, says nothing about the member.
 */
export function* fetchUserInfo(accessToken: string | null): Routine<boolean> {
  yield* put(PatientTypes.userInfoFetchRequest());
  try {
    yield* put(PatientTypes.userInfoFetchSuccess(yield* call(AuthClient.getUserInfo, { accessToken })));
    return true;
  } catch (error) {
    yield* put(PatientTypes.userInfoFetchFailure(error));
    return (error as Error).cause === 'CLIENT_ERROR';
  }
}

/** For the gates, which would ask a member for the verification of an address that was verified long ago. */
export function* needUserInfo(): Routine {
  for (let failures = 1; !(yield* fetchUserInfo(yield* select(selectAccessToken))); failures += 1) {
    yield* nextChance(failures);
    yield* renewWhenDue();
  }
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
  yield* persistently('fetching patient', fetchUnknownProfile);
}

/** The services that the member may use. Whatever goes wrong, there are none. */
export function* fetchPenwickV2User(): Routine {
  yield* put(PatientTypes.penwickV2UserFetchRequest());
  try {
    const api = yield* memberService();
    const { id = '' } = yield* select(selectPatientProfile);
    const user = yield* call(api.getPenwickV2User, id);
    yield* put(PatientTypes.penwickV2UserFetchSuccess(user));
    yield* put(PatientTypes.patientCreditCardFetchSuccess(user.creditCard));
  } catch {
    yield* put(PatientTypes.penwickV2UserFetchFailure());
  }
}

export function* fetchPenwickV2UserEligibilities(): Routine {
  yield* put(PatientTypes.penwickV2UserEligibilitiesFetchRequest());
  try {
    const api = yield* memberService();
    const { id = '' } = yield* select(selectPatientProfile);
    const eligibilities = yield* call(api.getPenwickV2UserEligibilities, id);
    yield* put(PatientTypes.penwickV2UserEligibilitiesFetchSuccess(eligibilities));
  } catch {
    yield* put(PatientTypes.penwickV2UserEligibilitiesFetchFailure());
  }
}

/** A lost answer leaves the member without any service: it is asked for again until it has come. */
export function* recoverServices(): Routine {
  // False: nobody knows.
  for (let failures = 1; (yield* select(selectPatientProfile)).creditCard === false; failures += 1) {
    yield* nextChance(failures);
    yield* all({ services: fetchPenwickV2User(), coverage: fetchPenwickV2UserEligibilities() });
    if ((yield* select(selectPatientProfile)).creditCard !== false) yield* runMemberWork('enrolled');
  }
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
  yield* persistently('requesting messaging credentials', fetchChatUser);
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
    eligibilities: fetchPenwickV2UserEligibilities(),
    preferences: fetchNotificationPreferences(),
    features: runMemberWork('loading'),
  });
}
