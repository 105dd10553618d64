import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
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

export const family = createSlice({
  name: 'family',
  initialState: INITIAL_STATE,
  reducers: {
    fetchFamilyRequest: started,
    fetchFamilySuccess: (
      state,
      { payload }: PayloadAction<{ familyId: FamilyId; family: FamilyMember[]; permissions: FamilyPermissions }>,
    ) => ({
      ...done(state),
      id: payload.familyId ?? null,
      members: Object.fromEntries(payload.family.map((member) => [member.id, member])),
      permissions: payload.permissions,
    }),
    adultInviteRequest: (state, _: PayloadAction<{ email: string }>) => started(state),
    adultInviteSuccess: (state, { payload }: PayloadAction<{ member: FamilyMember; familyId: FamilyId }>) =>
      withMember(state, payload.member, payload.familyId),
    cancelAdultInviteRequest: (state, _: PayloadAction<{ memberId: string; email: string }>) => started(state),
    cancelAdultInviteSuccess: (state, { payload }: PayloadAction<{ member: { id?: string } }>) => ({
      ...done(state),
      members: Object.fromEntries(Object.entries(state.members).filter(([id]) => id !== payload.member.id)),
    }),
    createChildProfileRequest: (state, _: PayloadAction<{ childData: ChildFields }>) => started(state),
    updateChildProfileRequest: (
      state,
      _: PayloadAction<{ childId: string; childData: ChildFields; fileObj?: FileObject }>,
    ) => started(state),
    updateChildProfileState: (state, { payload }: PayloadAction<{ childProfile: FamilyMember; familyId: FamilyId }>) =>
      withMember(state, payload.childProfile, payload.familyId),
    familyError: (state, { payload }: PayloadAction<{ error: unknown }>) => ({
      ...state,
      requestRunning: false,
      requestError: payload.error,
    }),
    familyClear: () => INITIAL_STATE,
  },
  extraReducers: (on) => on.addCase(LoginTypes.sessionEnded, () => INITIAL_STATE),
});

export const familyActions = family.actions;
export const familyReducer = family.reducer;

type WithFamily = { family: FamilyState };
export const selectFamilyState = (state: WithFamily) => state.family;
export const selectFamilyMembers = (state: WithFamily) => state.family.members;
