import { createReducer } from '@reduxjs/toolkit';
import { type PatientState, selectPatientProfile } from '../../Session/state/patient';
import { actionFamily } from '../../Store/actionFamily';
import type { WbiRecommendation } from './recommendations';

export type WbiAssessment = { score?: number };

/** The member's well-being score. It is only kept in memory, and loaded at each start. */
export type WellBeingState = {
  /** `loading` is true at first, because the app doesn't know yet whether there is a score. */
  latest: { loading: boolean; data: WbiAssessment | null };
  /** `retry`: the last request failed. */
  recommendations: { loading: boolean; retry: boolean; data: readonly WbiRecommendation[] };
};

export const INITIAL_STATE: WellBeingState = {
  latest: { loading: true, data: null },
  recommendations: { loading: false, retry: false, data: [] },
};

export const WellBeingTypes = actionFamily({
  getLatest: () => ({}),
  getLatestSuccess: (assessment: WbiAssessment | null) => ({ assessment }),
  getLatestFailure: () => ({}),
  getRecommendations: () => ({}),
  getRecommendationsSuccess: (recommendations: readonly WbiRecommendation[]) => ({ recommendations }),
  getRecommendationsFailure: () => ({}),
});

const Types = WellBeingTypes;

export const wellBeingReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(Types.getLatest, (state) => ({ ...state, latest: { loading: true, data: null } }))
    .addCase(Types.getLatestSuccess, (state, { assessment }) => ({
      ...state,
      latest: { loading: false, data: assessment },
    }))
    .addCase(Types.getLatestFailure, (state) => ({ ...state, latest: { loading: false, data: null } }))
    .addCase(Types.getRecommendations, (state) => ({
      ...state,
      recommendations: { loading: true, retry: false, data: state.recommendations.data },
    }))
    .addCase(Types.getRecommendationsSuccess, (state, { recommendations }) => ({
      ...state,
      recommendations: { loading: false, retry: false, data: recommendations },
    }))
    .addCase(Types.getRecommendationsFailure, (state) => ({
      ...state,
      recommendations: { loading: false, retry: true, data: [] },
    })),
);

export const selectWellBeing = (state: { wellBeingAssessment?: WellBeingState }): WellBeingState =>
  state.wellBeingAssessment ?? INITIAL_STATE;

export const selectIsWellBeingIndexAssessmentEligible = (state: { patient: PatientState }): boolean =>
  Boolean(selectPatientProfile(state).eligibleServices?.wellbeing_index_assessment);
