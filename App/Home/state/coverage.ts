import { type PatientState, selectPatientProfile, selectPatientState } from '../../Session/state/patient';

/** While the app looks for an employer who has invited the member. */
export function selectIsSearchingInvitations(state: { patient: PatientState }): boolean {
  const { unchallengedInvitationSearchRunning, challengedInvitationSearchRunning } = selectPatientState(state);
  return unchallengedInvitationSearchRunning || challengedInvitationSearchRunning;
}

export const selectHasEligibleServices = (state: { patient: PatientState }): boolean =>
  Object.keys(selectPatientProfile(state).eligibleServices ?? {}).length > 0;

/**
 * Whether the member service has said what the member may use. After a failed request there are no services either, and
 * nobody must read then that their coverage has ended. The same answer tells of the card on file.
 */
export const selectIsCoverageKnown = (state: { patient: PatientState }): boolean =>
  selectPatientProfile(state).creditCard !== false;
