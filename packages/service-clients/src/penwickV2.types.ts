import type { ValueOf } from './common.types';

export const FamilyAccess = { NONE: 'none', SPOUSE_AND_CHILDREN: 'spouse_and_children' } as const;
export type FamilyAccess = ValueOf<typeof FamilyAccess>;

export const NumberOfSessions = {
  MORE_THAN_ONE_WHEN_MEDICALLY_INDICATED: 'more_than_one_when_medically_indicated',
  UNLIMITED_SESSIONS: 'unlimited_sessions',
  UP_TO_1_SESSION: 'up_to_1_session',
  UP_TO_2_SESSIONS: 'up_to_2_sessions',
  UP_TO_4_SESSIONS: 'up_to_4_sessions',
  UP_TO_6_SESSIONS: 'up_to_6_sessions',
  UP_TO_8_SESSIONS: 'up_to_8_sessions',
} as const;
export type NumberOfSessions = ValueOf<typeof NumberOfSessions>;

export const CriteriaToAccessMentalHealthConsults = {
  NO_MD_OR_PRESCRIPTION_RENEWAL_OR_EXISTING_DIAGNOSIS: 'no_md_or_prescription_renewal_or_existing_diagnosis',
  NONE: 'none',
} as const;
export type CriteriaToAccessMentalHealthConsults = ValueOf<typeof CriteriaToAccessMentalHealthConsults>;
