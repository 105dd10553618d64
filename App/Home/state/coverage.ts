import { type PatientState, selectPatientState } from '../../Session/state/patient';

/** While the app looks for an employer who has invited the member. */
export function selectIsSearchingInvitations(state: { patient: PatientState }): boolean {
  const { unchallengedInvitationSearchRunning, challengedInvitationSearchRunning } = selectPatientState(state);
  return unchallengedInvitationSearchRunning || challengedInvitationSearchRunning;
}
