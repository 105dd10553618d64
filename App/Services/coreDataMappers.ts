import { anything, flag, id, type Listed, listOf, moment, read, record, text } from '@tessarin/shape';
import type { MemberFields, MemberRecord } from '../Session/state/patient';

/** The core-data service's member record. */
export const wirePatient = record(
  {},
  {
    id,
    email: text,
    picture: text,
    given_name: text,
    preferred_name: text,
    pronouns: text,
    family_name: text,
    date_of_birth: text,
    id_card: anything,
    phone_number: text,
    resides_in: text,
    sex: text,
    gender_identity: text,
    gender_identity_description: text,
    has_consented: flag,
    user_type: text,
    profile_setup_status: text,
    preferred_language: text,
  },
);

const wireEncounter = record(
  { id },
  {
    status: text,
    episode_id: id,
    careplans: anything,
    diagnostic_orders: anything,
    end_time: moment,
    is_open: flag,
    medication_orders: anything,
    note: text,
    patient: wirePatient,
    patient_id: id,
    practitioner: record(
      {},
      { id, title: text, givenName: text, familyName: text, mainSpecialization: text, picture: text },
    ),
    practitioner_id: id,
    reason: text,
    rtc_session: anything,
    start_time: text,
  },
);

/**
 * Some fields are there under the service's name as well, because an edited profile uses both until the service has
 * answered.
 */
export function mapPatientFromCoreDataV1(answer: unknown): MemberFields & Listed<Omit<MemberRecord, 'id' | 'email'>> {
  const patient = read(wirePatient, answer);
  const {
    given_name,
    family_name,
    date_of_birth,
    id_card,
    phone_number,
    resides_in,
    has_consented,
    user_type,
    ...others
  } = patient;
  return {
    ...others,
    // Listed even when undefined, so that a value which the member has removed also disappears from the app's record.
    picture: patient.picture,
    pronouns: patient.pronouns,
    sex: patient.sex,
    preferred_language: patient.preferred_language,
    givenName: given_name,
    preferredName: patient.preferred_name,
    familyName: family_name,
    dateOfBirth: date_of_birth,
    idCard: id_card,
    phoneNumber: phone_number,
    residesIn: resides_in,
    genderIdentity: patient.gender_identity,
    genderIdentityDescription: patient.gender_identity_description,
    hasConsented: has_consented,
    userType: user_type,
    profileSetupStatus: patient.profile_setup_status,
  };
}

/**
 * Lists every field, even when undefined, so that a value removed from a visit also disappears from the app's record.
 */
export const mapEncoutersFromCoreDataV1 = (answer: unknown) =>
  read(listOf(wireEncounter), answer).map((encounter) => ({
    id: encounter.id,
    status: encounter.status,
    episode_id: encounter.episode_id,
    reason: encounter.reason,
    note: encounter.note,
    practitioner: encounter.practitioner,
    carePlans: encounter.careplans,
    diagnosticOrders: encounter.diagnostic_orders,
    endTime: encounter.end_time,
    isOpen: encounter.is_open,
    medicationOrders: encounter.medication_orders,
    // One incomplete encounter must not hide all the others.
    patient: encounter.patient ? mapPatientFromCoreDataV1(encounter.patient) : null,
    patientId: encounter.patient_id,
    practitionerId: encounter.practitioner_id,
    rtcSession: encounter.rtc_session,
    startTime: encounter.start_time,
  }));

export type Encounter = ReturnType<typeof mapEncoutersFromCoreDataV1>[number];

/** The service uses the app's names for most fields, but its own for these four. */
export const mapPatientToCoreDataV1 = ({
  preferredName,
  pronouns,
  genderIdentity,
  genderIdentityDescription,
  ...others
}: MemberFields) => ({
  ...others,
  preferred_name: preferredName,
  pronouns,
  gender_identity: genderIdentity,
  gender_identity_description: genderIdentityDescription,
  profile_setup_status: 'complete',
});
