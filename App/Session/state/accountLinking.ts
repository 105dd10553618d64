import { createReducer } from '@reduxjs/toolkit';
import { actionFamily } from '../../Store/actionFamily';
import { LoginTypes } from './login';

/** "linking" joins an existing account, "creation" turns the single-sign-on identity into a new one. */
type LinkingKind = 'linking' | 'creation';

export type AccountLinkingState = { running: boolean; error: string | null; errorType: LinkingKind | null };

export const INITIAL_STATE: AccountLinkingState = { running: false, error: null, errorType: null };

export const AccountLinkingTypes = actionFamily({
  requestAccountLinking: (accountCreation?: boolean) => ({ accountCreation }),
  resetAccountLinking: () => ({}),
  accountLinkingSuccess: () => ({}),
  accountLinkingFailure: (error: string, errorType: LinkingKind) => ({ error, errorType }),
});

export const selectAccountLinking = (state: { accountLinking: AccountLinkingState }) => state.accountLinking;

export const accountLinkingReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(AccountLinkingTypes.requestAccountLinking, () => ({ ...INITIAL_STATE, running: true }))
    .addCase(AccountLinkingTypes.resetAccountLinking, () => INITIAL_STATE)
    .addCase(AccountLinkingTypes.accountLinkingSuccess, () => INITIAL_STATE)
    .addCase(AccountLinkingTypes.accountLinkingFailure, (_, { error, errorType }) => ({
      running: false,
      error,
      errorType,
    }))
    // The next member on this device must not see the last one's error.
    .addCase(LoginTypes.sessionEnded, () => INITIAL_STATE)
    .addCase(LoginTypes.logout, () => INITIAL_STATE),
);
