import { createReducer } from '@reduxjs/toolkit';
import { SafeDeviceInfo } from '../../Core/SafeDeviceInfo';
import { clock } from '../../Platform/clock';
import { actionFamily } from '../../Store/actionFamily';

/** The format of the stored tokens. Tokens in another format are ignored. */
export const TOKEN_VERSION = 7;

/** The member's answer to whether other people use this computer. */
export const PublicComputerType = {
  ANSWERED_YES: 'ANSWERED_YES',
  ANSWERED_NO: 'ANSWERED_NO',
  NO_ANSWER: 'NO_ANSWER',
} as const;
export type PublicComputerAnswer = keyof typeof PublicComputerType;

/** The data about the member in the access token. */
export type CustomClaims = {
  sso?: 'ask-link' | 'force-link' | 'linked';
  tenant_id?: string;
  email?: string;
  [claim: string]: unknown;
};

export type SignupProfileData = {
  givenName?: string;
  familyName?: string;
  dateOfBirth?: string;
  preferredName?: string;
  pronouns?: string;
  genderIdentity?: string;
  genderIdentityDescription?: string;
};

/** A failed sign-in has an `errorCode`, a refused sign-up has the other three. */
export type LoginError = { errorCode?: string; code?: string | null; name?: string | null; msg?: string | null };

export type LoginState = {
  username: string | null;
  /** From the last refused sign-up, so that the next page can try again with it. Never stored. */
  password?: string;
  error: LoginError | null;
  fetching: boolean;
  idToken: string | null;
  /** Null if the member is signed out. */
  accessToken: string | null;
  /** The single-sign-on token, while the member signs in to the account to which it will be linked. */
  secondaryAccessToken: string | null;
  refreshToken: string | null;
  /** In milliseconds since the epoch. */
  tokenExpiration: number | null;
  tokenVersion: number;
  customClaims: CustomClaims;
  messagingUserId: string | null;
  messagingTeamId: string | null;
  emailVerificationRunning: boolean;
  /** True if the app has started the running check itself, and not the member. */
  emailVerificationCheckSilent: boolean;
  emailVerificationResendRunning: boolean;
  emailVerificationResendFailed: boolean;
  emailVerificationBlock: boolean;
  createAccountRunning: boolean;
  toggleMfaRequestRunning: boolean;
  toggleMfaRequestFailed: boolean;
  signupProfileData: SignupProfileData | null;
  connection: string | null;
  isLoggingIn: boolean;
  isLoggingOut: boolean;
  publicComputer: PublicComputerAnswer;
  /** The member gateway's id for this device. It is kept after a sign-out. */
  deviceId: string | null;
  lastActivity: number | null;
};

export const INITIAL_STATE: LoginState = {
  username: null,
  error: null,
  fetching: false,
  idToken: null,
  accessToken: null,
  secondaryAccessToken: null,
  refreshToken: null,
  tokenExpiration: null,
  tokenVersion: TOKEN_VERSION,
  customClaims: {},
  messagingUserId: null,
  messagingTeamId: null,
  emailVerificationRunning: false,
  emailVerificationCheckSilent: false,
  emailVerificationResendRunning: false,
  emailVerificationResendFailed: false,
  emailVerificationBlock: false,
  createAccountRunning: false,
  toggleMfaRequestRunning: false,
  toggleMfaRequestFailed: false,
  signupProfileData: null,
  connection: null,
  isLoggingIn: false,
  isLoggingOut: false,
  publicComputer: PublicComputerType.NO_ANSWER,
  deviceId: null,
  lastActivity: null,
};

export type SignupProps = {
  username: string;
  password: string;
  enrolmentCode?: string;
  organizationEnrolmentCode?: string;
  employeeId?: string;
  participantId?: string;
  orgId?: string;
  flowId: string;
};

export type Tokens = {
  idToken: string | null;
  accessToken: string;
  refreshToken: string | null;
  tokenExpiration: number;
  customClaims?: CustomClaims;
};

export const LoginTypes = actionFamily({
  loginRequest: () => ({}),
  loginRequestWithConnection: (connection: string) => ({ connection }),
  silentLoginRequestWithConnection: (connection: string | null) => ({ connection }),
  signupRequest: () => ({}),
  loginSuccess: (success: Tokens & { username?: string | null; secondaryAccessToken?: string | null }) => success,
  clearSecondaryAccessToken: () => ({}),
  loginFetchComplete: () => ({}),
  loginFailure: (errorCode: string) => ({ errorCode }),
  accountLinkLoginRequest: () => ({}),
  setConnection: (connection: string) => ({ connection }),
  clearConnection: () => ({}),
  createAccountRequest: (signupProps: SignupProps) => ({ signupProps }),
  createAccountSuccess: (flowId: string) => ({ flowId }),
  createAccountFailure: (error: LoginError, username: string, password: string) => ({ error, username, password }),
  createAccountClearErrors: () => ({}),
  requestEmailVerificationCheck: () => ({}),
  emailVerificationCheck: (silent = false) => ({ silent }),
  emailVerificationCheckFailure: () => ({}),
  emailVerificationCheckSuccess: () => ({}),
  emailVerificationResendRequest: () => ({}),
  emailVerificationResendSuccess: () => ({}),
  emailVerificationResendFailure: () => ({}),
  setEmailVerificationBlock: (emailVerificationBlock: boolean) => ({ emailVerificationBlock }),
  mandatoryMfaRequest: () => ({}),
  toggleMfaRequest: () => ({}),
  toggleMfaSuccess: () => ({}),
  toggleMfaFailure: () => ({}),
  setMessagingCredentials: (userData: { id: string; props?: { team_id?: string } }) => ({ userData }),
  refreshAuthSuccess: (tokens: Tokens) => tokens,
  refreshAuthFailure: (error: unknown) => ({ error }),
  requestResetPassword: (username: string) => ({ username }),
  logout: (reason?: string) => ({ reason }),
  /** Dispatched at the end of every session. All routines for a member stop at this action. */
  sessionEnded: () => ({}),
  startRefreshAuthPoll: () => ({}),
  stopRefreshAuthPoll: () => ({}),
  clearState: () => ({}),
  setIsLoggingIn: (data: boolean) => ({ data }),
  setIsLoggingOut: (data: boolean) => ({ data }),
  submitPublicComputer: (data: { publicComputer: PublicComputerAnswer; dontAskPublicComputer?: boolean }) => ({ data }),
  updateLastActivity: () => ({ at: clock.now() }),
});

type WithLogin = { login: LoginState };
export const selectLoginState = (state: WithLogin) => state.login;
/** The token for all requests to our services, or null if the member is signed out. */
export const selectAccessToken = (state: WithLogin) => state.login.accessToken;
/** False for members who sign in through their employer. True if signed out, because the app can't know then. */
export const selectHasPassword = ({ login }: WithLogin) => !login.accessToken || !login.customClaims.sso;

const signedOut = (state: LoginState): LoginState => ({ ...INITIAL_STATE, deviceId: state.deviceId });

const signingIn = (state: LoginState): LoginState => ({ ...state, fetching: true, error: null });

const verificationCheckEnded = (state: LoginState): LoginState => ({
  ...state,
  emailVerificationRunning: false,
  emailVerificationCheckSilent: false,
});

const switchingMfa = (state: LoginState): LoginState => ({
  ...state,
  toggleMfaRequestRunning: true,
  toggleMfaRequestFailed: false,
});

const withoutPassword = ({ password: _, ...state }: LoginState): LoginState => state;

const tokensOf = ({ idToken, accessToken, refreshToken, tokenExpiration, customClaims = {} }: Tokens) => ({
  idToken,
  accessToken,
  refreshToken,
  tokenExpiration,
  customClaims,
  tokenVersion: TOKEN_VERSION,
});

export const loginReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(LoginTypes.loginRequest, signingIn)
    .addCase(LoginTypes.loginRequestWithConnection, signingIn)
    .addCase(LoginTypes.silentLoginRequestWithConnection, signingIn)
    .addCase(LoginTypes.signupRequest, signingIn)
    .addCase(LoginTypes.accountLinkLoginRequest, signingIn)
    .addCase(LoginTypes.loginSuccess, (state, action) => ({
      ...withoutPassword(state),
      ...tokensOf(action),
      error: null,
      username: action.username ?? null,
      secondaryAccessToken: action.secondaryAccessToken ?? null,
      deviceId: state.deviceId ?? SafeDeviceInfo.getUniqueId(),
    }))
    .addCase(LoginTypes.clearSecondaryAccessToken, (state) => ({ ...state, secondaryAccessToken: null }))
    .addCase(LoginTypes.loginFetchComplete, (state) => ({ ...state, fetching: false }))
    .addCase(LoginTypes.loginFailure, (state, { errorCode }) => ({ ...state, fetching: false, error: { errorCode } }))
    .addCase(LoginTypes.setConnection, (state, { connection }) => ({ ...state, connection }))
    .addCase(LoginTypes.clearConnection, (state) => ({ ...state, connection: null }))
    .addCase(LoginTypes.createAccountRequest, (state) => ({
      ...withoutPassword(state),
      createAccountRunning: true,
      error: null,
      username: null,
    }))
    .addCase(LoginTypes.createAccountSuccess, (state) => ({ ...withoutPassword(state), createAccountRunning: false }))
    .addCase(LoginTypes.createAccountFailure, (state, { error, username, password }) => ({
      ...state,
      createAccountRunning: false,
      error: { code: error.code || null, name: error.name || null, msg: error.msg || null },
      username,
      password,
    }))
    .addCase(LoginTypes.createAccountClearErrors, (state) => ({ ...state, error: null }))
    .addCase(LoginTypes.emailVerificationCheck, (state, { silent }) => ({
      ...state,
      emailVerificationRunning: true,
      emailVerificationCheckSilent: silent,
    }))
    .addCase(LoginTypes.emailVerificationCheckFailure, verificationCheckEnded)
    .addCase(LoginTypes.emailVerificationCheckSuccess, verificationCheckEnded)
    .addCase(LoginTypes.emailVerificationResendRequest, (state) => ({
      ...state,
      emailVerificationResendRunning: true,
      emailVerificationResendFailed: false,
    }))
    .addCase(LoginTypes.emailVerificationResendSuccess, (state) => ({
      ...state,
      emailVerificationResendRunning: false,
    }))
    .addCase(LoginTypes.emailVerificationResendFailure, (state) => ({
      ...state,
      emailVerificationResendRunning: false,
      emailVerificationResendFailed: true,
    }))
    .addCase(LoginTypes.setEmailVerificationBlock, (state, { emailVerificationBlock }) => ({
      ...state,
      emailVerificationBlock,
    }))
    .addCase(LoginTypes.mandatoryMfaRequest, switchingMfa)
    .addCase(LoginTypes.toggleMfaRequest, switchingMfa)
    .addCase(LoginTypes.toggleMfaSuccess, (state) => ({
      ...state,
      toggleMfaRequestRunning: false,
      toggleMfaRequestFailed: false,
    }))
    .addCase(LoginTypes.toggleMfaFailure, (state) => ({
      ...state,
      toggleMfaRequestRunning: false,
      toggleMfaRequestFailed: true,
    }))
    .addCase(LoginTypes.setMessagingCredentials, (state, { userData }) => ({
      ...state,
      messagingUserId: userData.id,
      messagingTeamId: userData.props?.team_id ?? null,
    }))
    .addCase(LoginTypes.refreshAuthSuccess, (state, action) => ({ ...state, ...tokensOf(action) }))
    .addCase(LoginTypes.logout, signedOut)
    .addCase(LoginTypes.sessionEnded, signedOut)
    .addCase(LoginTypes.clearState, () => INITIAL_STATE)
    .addCase(LoginTypes.setIsLoggingIn, (state, { data }) => ({ ...state, isLoggingIn: data }))
    .addCase(LoginTypes.setIsLoggingOut, (state, { data }) => ({ ...state, isLoggingOut: data }))
    .addCase(LoginTypes.submitPublicComputer, (state, { data }) => ({
      ...state,
      fetching: true,
      publicComputer: data.publicComputer,
    }))
    .addCase(LoginTypes.updateLastActivity, (state, { at }) => ({ ...state, lastActivity: at })),
);
