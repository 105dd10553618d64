import { type PatientState, selectPatientProfile, selectPatientState } from '../../Session/state/patient';

/** While the app looks for an employer who has invited the member. */
export function selectIsSearchingInvitations(state: { patient: PatientState }): boolean {
  const { unchallengedInvitationSearchRunning, challengedInvitationSearchRunning } = selectPatientState(state);
  return unchallengedInvitationSearchRunning || challengedInvitationSearchRunning;
}

export const selectHasEligibleServices = (state: { patient: PatientState }): boolean =>
  Object.keys(selectPatientProfile(state).eligibleServices ?? {}).length > 0;

/** Until this is true, a member without services must not read that their coverage has ended. */
export const selectIsCoverageKnown = (state: { patient: PatientState }): boolean =>
  selectPatientState(state).isCoverageKnown;
