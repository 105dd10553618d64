import { type PatientState, selectPatientProfile, selectPatientState } from '../../Session/state/patient';

/** Whether the app is looking for an employer's invitation for the member. */
export function selectIsSearchingInvitations(state: { patient: PatientState }): boolean {
  const { unchallengedInvitationSearchRunning, challengedInvitationSearchRunning } = selectPatientState(state);
  return unchallengedInvitationSearchRunning || challengedInvitationSearchRunning;
}

export const selectHasEligibleServices = (state: { patient: PatientState }): boolean =>
  Object.keys(selectPatientProfile(state).eligibleServices ?? {}).length > 0;

/**
 * Whether the member service has answered. After a failed request there are no services either, and the app must not
 * tell members that their coverage has ended. `creditCard` comes with the same answer.
 */
export const selectIsCoverageKnown = (state: { patient: PatientState }): boolean =>
  selectPatientProfile(state).creditCard !== false;
