import { _Sprig } from '../../Core/surveys';
import { AuthClient } from '../../Services/authClient';
import { MattermostApi } from '../../Services/chatApi';
import { CoreDataApi } from '../../Services/coreDataApi';
import { PenwickApi } from '../../Services/penwickApi';
import { all, call, delay, put, type Routine, select } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { LoginTypes, selectAccessToken, selectLoginState } from '../state/login';
import { PatientTypes, selectPatientProfile, selectPatientState } from '../state/patient';
import { fetchFamily } from './family';
import { updateLocation } from './location';
import { fetchNotificationPreferences } from './notificationPreferences';
import { alongside, endBrokenSession } from './sessionScope';

const CHAT_RETRIES = 10;
const CHAT_RETRY_MILLISECONDS = 1500;

const reasonOf = (what: string, error: unknown, accessToken: string | null) =>
  `Failed ${what}: ${(error as Error)?.message}. Token status: ${accessToken ? 'truthy' : 'falsy'}`;

/** What the identity provider knows: whether the address is verified, the second factor, the remembered devices. */
export function* fetchUserInfo(accessToken: string | null): Routine {
  yield* put(PatientTypes.userInfoFetchRequest());
  try {
    yield* put(PatientTypes.userInfoFetchSuccess(yield* call(AuthClient.getUserInfo, { accessToken })));
  } catch (error) {
    yield* put(PatientTypes.userInfoFetchFailure(error));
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

function* memberService() {
  const login = yield* select(selectLoginState);
  const { id } = yield* select(selectPatientProfile);
  return { api: PenwickApi.create(login), id: id ?? '' };
}

/** The services that the member may use. Whatever goes wrong, there are none. */
export function* fetchPenwickV2User(): Routine {
  yield* put(PatientTypes.penwickV2UserFetchRequest());
  try {
    const { api, id } = yield* memberService();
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
    const { api, id } = yield* memberService();
    const eligibilities = yield* call(api.getPenwickV2UserEligibilities, id);
    yield* put(PatientTypes.penwickV2UserEligibilitiesFetchSuccess(eligibilities));
  } catch {
    yield* put(PatientTypes.penwickV2UserEligibilitiesFetchFailure());
  }
}

/**
 * Who the member is on the chat server. Only for members whose address is verified and whose account is linked: the
 * server refuses all others, and that must not end their session.
 */
export function* requestMessagingCredentials(): Routine {
  const { customClaims } = yield* select(selectLoginState);
  const { userInfo } = yield* select(selectPatientState);
  if (!userInfo?.email_verified || (customClaims.sso && customClaims.sso !== 'linked')) return;
  for (let attempt = 0; ; attempt += 1) {
    const accessToken = yield* select(selectAccessToken);
    try {
      const user = yield* call(MattermostApi.create(accessToken).getMe);
      yield* put(LoginTypes.setMessagingCredentials(user));
      yield* runMemberWork('chatReady');
      return;
    } catch (error) {
      if (attempt === CHAT_RETRIES) {
        yield* endBrokenSession(reasonOf('requesting messaging credentials', error, accessToken));
        throw error;
      }
      yield* delay(CHAT_RETRY_MILLISECONDS);
    }
  }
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
  yield* alongside(fetchFamily);
  yield* alongside(updateLocation);
  if (idCard) yield* alongside(fetchMedicalIdUrl);
  yield* all({
    eligibilities: fetchPenwickV2UserEligibilities(),
    preferences: fetchNotificationPreferences(),
    features: runMemberWork('loading'),
  });
}
