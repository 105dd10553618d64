import { type HttpResponse, isUnanswered, isUnclear } from '@tessarin/http';
import { toast } from '../../Components/windows/toasts';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, pop } from '../../Navigation/navigation';
import { CoreDataApi } from '../../Services/coreDataApi';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { runMemberWork } from '../memberWork';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { selectAccessToken } from '../state/login';
import { type MemberFields, type PatientAction, PatientTypes } from '../state/patient';
import { navigateWithBasicProfile, navigateWithConsent } from './gates';
import { requestMessagingCredentials } from './memberData';
import { registerToken } from './pushDevice';

function* memberRecord() {
  return CoreDataApi.create(yield* select(selectAccessToken));
}

/**
 * Changes the record. Returns the new one, or null if that has failed. It includes the given fields, because an older
 * record may have arrived in the meantime, and the answer has other names for most of them.
 */
function* write(fields: MemberFields): Routine<{ response: HttpResponse; profile: MemberFields | null }> {
  const api = yield* memberRecord();
  const response = yield* call(api.updatePatient, fields);
  if (response.ok) return { response, profile: { ...fields, ...(response.data?.data as MemberFields) } };
  return { response, profile: isUnclear(response) ? yield* readIfHeld(fields) : null };
}

/** Saves the first profile of a new member. */
export function* updateBasicProfile({ patient }: PatientAction<'patientProfileBasicUpdateRequest'>): Routine {
  const { profile } = yield* write(patient);
  if (!profile) {
    yield* put(PatientTypes.patientProfileUpdateFailure());
    return;
  }
  yield* requestMessagingCredentials();
  yield* runMemberWork('introduced');
  yield* put(PatientTypes.patientProfileUpdateSuccess(profile));
  yield* navigateWithBasicProfile();
}

/** Returns the record if it has all these values, because a change can succeed even if the request for it fails. */
function* readIfHeld(fields: MemberFields): Routine<MemberFields | null> {
  try {
    const api = yield* memberRecord();
    const held = (yield* call(api.getPatient)).data.data as Record<string, unknown> | null;
    const isHeld = Object.entries(fields).every(([name, value]) => (held?.[name] || null) === (value || null));
    return isHeld ? held : null;
  } catch {
    return null;
  }
}

export function* updateProfile({ patient }: PatientAction<'patientProfileUpdateRequest'>): Routine {
  const form = getCurrentRouteName();
  const { profile } = yield* write(patient);
  if (!profile) {
    yield* put(PatientTypes.patientProfileUpdateFailure());
    toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
    return;
  }
  yield* put(PatientTypes.patientProfileUpdateSuccess(profile));
  // The form may no longer be on top. Don't close a call or the app lock in its place.
  if (getCurrentRouteName() === form) pop();
  // The push service writes to members in the language of their profile, so it must know about a change.
  yield* registerToken();
}

export function* patientProfileGiveConsent(): Routine {
  const { response, profile } = yield* write({ hasConsented: true });
  if (!profile) {
    yield* put(PatientTypes.patientProfileGiveConsentFailure(response));
    yield* handleNonRetryableRequestFailure(I18n.t('Common.error.generic'));
    return;
  }
  yield* put(PatientTypes.patientProfileGiveConsentSuccess(profile));
  yield* delay(500);
  yield* navigateWithConsent();
}

function* refuseIdCard(response: HttpResponse): Routine {
  yield* put(PatientTypes.patientIdCardUpdateFailure(response));
}

/** The picture is stored by another service. The record service only gives the addresses for writing and reading it. */
export function* updateIdCard({ fileObj }: PatientAction<'patientIdCardUpdateRequest'>): Routine {
  const api = yield* memberRecord();
  const place = yield* call(api.getPatientMedicalIdUploadURL);
  if (!place.ok || !place.data?.data) return yield* refuseIdCard(place);
  const upload = yield* call(api.uploadPatientMedicalID, place.data.data, fileObj);
  if (!upload.ok && !isUnanswered(upload.problem)) return yield* refuseIdCard(upload);
  const stored = yield* call(api.getPatientMedicalIdURL);
  // If the address of a photo that has arrived can't be read now, the member sees the device's own copy.
  const copy = upload.ok && isUnclear(stored) ? fileObj.fileUri : undefined;
  const url = stored.data?.data?.url ?? copy;
  if (!url) return yield* refuseIdCard(stored);
  if (upload.ok) {
    yield* put(PatientTypes.patientIdCardUpdateSuccess(url));
  } else {
    // The answer was lost, so the picture may or may not be new. This shows the stored one.
    yield* put(PatientTypes.patientProfileMedicalIdFetchSuccess(url));
    yield* refuseIdCard(upload);
  }
}
