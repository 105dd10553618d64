import { createAction, createReducer } from '@reduxjs/toolkit';
import type { FamilyMember, FamilyPermissions } from '../../Services/memberRecords';
import type { ChildFields } from '../../Services/penwickApi';
import { LoginTypes } from './login';
import type { FileObject } from './patient';

type FamilyId = string | null | undefined;

export type FamilyState = {
  id: string | null;
  /** The keys are member ids. */
  members: Record<string, FamilyMember>;
  /** What the member may do for children and dependants. */
  permissions: Partial<FamilyPermissions>;
  /** True while any request about the family is running. */
  requestRunning: boolean;
  requestError: unknown;
};

export const INITIAL_STATE: FamilyState = {
  id: null,
  members: {},
  permissions: {},
  requestRunning: false,
  requestError: null,
};

const started = (state: FamilyState): FamilyState => ({ ...state, requestRunning: true, requestError: null });
const done = (state: FamilyState): FamilyState => ({ ...state, requestRunning: false, requestError: null });

const withMember = (state: FamilyState, member: FamilyMember, familyId: FamilyId): FamilyState => ({
  ...done(state),
  id: familyId ?? state.id,
  members: { ...state.members, [member.id]: member },
});

export const familyActions = {
  fetchFamilyRequest: createAction('family/fetchFamilyRequest'),
  fetchFamilySuccess: createAction<{ familyId: FamilyId; family: FamilyMember[]; permissions: FamilyPermissions }>(
    'family/fetchFamilySuccess',
  ),
  adultInviteRequest: createAction<{ email: string }>('family/adultInviteRequest'),
  adultInviteSuccess: createAction<{ member: FamilyMember; familyId: FamilyId }>('family/adultInviteSuccess'),
  cancelAdultInviteRequest: createAction<{ memberId: string; email: string }>('family/cancelAdultInviteRequest'),
  cancelAdultInviteSuccess: createAction<{ member: { id?: string } }>('family/cancelAdultInviteSuccess'),
  createChildProfileRequest: createAction<{ childData: ChildFields }>('family/createChildProfileRequest'),
  updateChildProfileRequest: createAction<{ childId: string; childData: ChildFields; fileObj?: FileObject }>(
    'family/updateChildProfileRequest',
  ),
  updateChildProfileState: createAction<{ childProfile: FamilyMember; familyId: FamilyId }>(
    'family/updateChildProfileState',
  ),
  familyError: createAction<{ error: unknown }>('family/familyError'),
  familyClear: createAction('family/familyClear'),
};

export const familyReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(familyActions.fetchFamilyRequest, started)
    .addCase(familyActions.fetchFamilySuccess, (state, { payload }) => ({
      ...done(state),
      id: payload.familyId ?? null,
      members: Object.fromEntries(payload.family.map((member) => [member.id, member])),
      permissions: payload.permissions,
    }))
    .addCase(familyActions.adultInviteRequest, started)
    .addCase(familyActions.adultInviteSuccess, (state, { payload }) =>
      withMember(state, payload.member, payload.familyId),
    )
    .addCase(familyActions.cancelAdultInviteRequest, started)
    .addCase(familyActions.cancelAdultInviteSuccess, (state, { payload }) => ({
      ...done(state),
      members: Object.fromEntries(Object.entries(state.members).filter(([id]) => id !== payload.member.id)),
    }))
    .addCase(familyActions.createChildProfileRequest, started)
    .addCase(familyActions.updateChildProfileRequest, started)
    .addCase(familyActions.updateChildProfileState, (state, { payload }) =>
      withMember(state, payload.childProfile, payload.familyId),
    )
    .addCase(familyActions.familyError, (state, { payload }) => ({
      ...state,
      requestRunning: false,
      requestError: payload.error,
    }))
    .addCase(familyActions.familyClear, () => INITIAL_STATE)
    .addCase(LoginTypes.sessionEnded, () => INITIAL_STATE),
);

type WithFamily = { family: FamilyState };
export const selectFamilyState = (state: WithFamily) => state.family;
export const selectFamilyMembers = (state: WithFamily) => state.family.members;
