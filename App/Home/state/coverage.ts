import { type PatientState, selectPatientProfile, selectPatientState } from '../../Session/state/patient';

/** Whether the app is looking for an employer's invitation for the member. */
export function selectIsSearchingInvitations(state: { patient: PatientState }): boolean {
  const { unchallengedInvitationSearchRunning, challengedInvitationSearchRunning } = selectPatientState(state);
  return unchallengedInvitationSearchRunning || challengedInvitationSearchRunning;
}

export const selectHasEligibleServices = (state: { patient: PatientState }): boolean =>
  Object.keys(selectPatientProfile(state).eligibleServices ?? {}).length > 0;

/** Until this is true, an empty list of services doesn't mean that the member's coverage has ended. */
export const selectIsCoverageKnown = (state: { patient: PatientState }): boolean =>
  selectPatientState(state).isCoverageKnown;
