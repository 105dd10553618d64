import type { MemberFields } from '../Session/state/patient';

/** The core-data service's member record. Whatever else it holds is handed on as it is. */
export type WirePatient = {
  id?: string;
  given_name?: string | null;
  preferred_name?: string | null;
  pronouns?: string | null;
  family_name?: string | null;
  date_of_birth?: string | null;
  id_card?: unknown;
  phone_number?: string | null;
  resides_in?: string | null;
  gender_identity?: string | null;
  gender_identity_description?: string | null;
  has_consented?: boolean;
  user_type?: string | null;
  profile_setup_status?: string | null;
  [field: string]: unknown;
};

export type WireEncounter = {
  id?: string | number;
  careplans?: unknown;
  diagnostic_orders?: unknown;
  end_time?: string | null;
  is_open?: boolean;
  medication_orders?: unknown;
  patient?: WirePatient | null;
  patient_id?: string | number;
  practitioner_id?: string | number;
  rtc_session?: unknown;
  start_time?: string | null;
  [field: string]: unknown;
};

/** Some fields stay under the service's own name as well: an edited profile holds both until the service has answered. */
export function mapPatientFromCoreDataV1(patient: WirePatient): MemberFields {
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

export const mapEncoutersFromCoreDataV1 = (encounters: WireEncounter[]) =>
  encounters.map((encounter) => {
    const {
      careplans,
      diagnostic_orders,
      end_time,
      is_open,
      medication_orders,
      patient,
      patient_id,
      practitioner_id,
      rtc_session,
      start_time,
      ...others
    } = encounter;
    return {
      ...others,
      carePlans: careplans,
      diagnosticOrders: diagnostic_orders,
      endTime: end_time,
      isOpen: is_open,
      medicationOrders: medication_orders,
      // One incomplete encounter must not keep the member from all of them.
      patient: patient ? mapPatientFromCoreDataV1(patient) : null,
      patientId: patient_id,
      practitionerId: practitioner_id,
      rtcSession: rtc_session,
      startTime: start_time,
    };
  });

export type Encounter = ReturnType<typeof mapEncoutersFromCoreDataV1>[number];

/** The service takes most fields under the app's names, and these four under its own. */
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
