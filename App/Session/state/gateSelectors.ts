import { AppConfig } from '../../Config/AppConfig';
import type { RootState } from '../../Store/rootReducer';
import { getShouldProvideProvince } from '../memberNames';
import { type PatientProfile, selectPatientProfile, selectPatientState } from './patient';

/** Whether the profile has everything that a consult needs. */
export function isBasicProfileComplete(profile: PatientProfile): boolean {
  const { givenName, familyName, dateOfBirth, phoneNumber, preferred_language, residesIn } = profile;
  const needed = [givenName, familyName, dateOfBirth, phoneNumber, preferred_language];
  if (getShouldProvideProvince()) needed.push(residesIn);
  return needed.every(Boolean);
}

/** A member can use a service if its id is a key, whatever the value is. */
export const isHealthProfileEnabledState = (state: RootState): boolean =>
  state.features.useHealthProfile && Object.hasOwn(selectPatientProfile(state).eligibleServices, 'health_profile');

export const isCommitmentsRequiredState = (state: RootState): boolean =>
  state.features.showCommitmentScreen &&
  selectPatientState(state).displayCommitmentScreen &&
  AppConfig.COMMITMENT.requiredServices.some((id) => Object.hasOwn(selectPatientProfile(state).eligibleServices, id));
