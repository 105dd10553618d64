import { createReducer, createSelector } from '@reduxjs/toolkit';
import { clock } from '../../Platform/clock';
import type {
  ChallengedInvitation,
  Cobrand,
  EligibilityInterval,
  EligibleServices,
  HealthResource,
  Organization,
  UserV2,
  UserV2Eligibilities,
  WireCard,
} from '../../Services/memberRecords';
import { actionFamily } from '../../Store/actionFamily';

/** The identity provider's data about the member. Empty if the provider has refused the request. */
export type UserInfo = {
  sub?: string;
  email?: string;
  email_verified?: boolean;
  user_metadata?: { mfa_enabled?: boolean; devices?: { device_id: string; is_public: boolean }[] };
};

export type MemberLocation = { latitude: number; longitude: number; province?: string };
export type CreditCard = {
  name?: string;
  last4Digits: string;
  expirationMonth: string | number;
  expirationYear: string | number;
};

/** Who the member is, from core data. */
export type MemberRecord = {
  id?: string;
  email?: string;
  picture?: string | null;
  givenName?: string | null;
  preferredName?: string | null;
  pronouns?: string | null;
  familyName?: string | null;
  /** "YYYY-MM-DD" */
  dateOfBirth?: string | null;
  idCard?: unknown;
  phoneNumber?: string | null;
  residesIn?: string | null;
  sex?: string | null;
  genderIdentity?: string | null;
  genderIdentityDescription?: string | null;
  hasConsented?: boolean;
  userType?: string | null;
  profileSetupStatus?: string | null;
  preferred_language?: string | null;
};

/** Also what the member may use, from the member service. */
export type PatientProfile = MemberRecord & {
  /** When consent was given on this device. */
  consentDate?: string | null;
  /** A text gives the reason if there is no position. */
  location: MemberLocation | string | Record<string, never>;
  contentTags: string[];
  healthResources: HealthResource[];
  /** False if unknown, null if there is no card on file. */
  creditCard: CreditCard | null | false;
  eligibleServices: EligibleServices;
  eligibleBrands: string[];
  hasFamilyAccess: boolean;
  cobrands: Cobrand[];
  mfaRequired: boolean;
  forcedSessionInactivityRequired?: boolean;
  eligibilityIntervals: EligibilityInterval[];
};

/** The data in the link from an e-mail that confirms a new address. */
export type ChangeEmailToken = {
  new_email?: string;
  old_email?: string;
  token?: string;
  expiration_date?: string;
};

export type RequestStatus = { status: 'request' | 'success' | 'error'; error?: unknown };
type RequestName = 'PATIENT_CREDIT_CARD_FETCH' | 'PATIENT_CREDIT_CARD_CHARGE';

export type PatientState = {
  profile: PatientProfile;
  /**
   * Whether the member service has answered. `eligibleServices` alone doesn't tell, because it is also empty after a
   * failure.
   */
  isCoverageKnown: boolean;
  requestRunning: boolean;
  error: unknown;
  profileFetchRunning: boolean;
  idCardUrl: string | null;
  idCardLocalPath: string | null;
  giveConsentRunning: boolean;
  userInfo: UserInfo | null;
  /** True while a new member goes from the basic profile to the tabs. */
  isOnboarding: boolean;
  displayCommitmentScreen: boolean;
  healthProfileCompleted: true | null;
  changeEmailRunning: boolean;
  changeEmailError: string | null;
  /** Never stored, because it contains a token that works once. */
  changeEmailToken: ChangeEmailToken;
  unchallengedInvitationSearchRunning: boolean;
  challengedInvitationSearchRunning: boolean;
  enrolWithEnrolmentCodesResult: Organization[] | null;
  /** The invitations that the member has chosen to claim, the next one first. */
  challengedInvitationQueue: ChallengedInvitation[];
  challengeInvitationRunning: boolean;
  challengeInvitationError: unknown;
  patientCreditCardRegisterRunning: boolean;
  patientCreditCardRegisterSuccess: boolean;
  patientCreditCardRegisterFailure: unknown;
  requests?: Partial<Record<RequestName, RequestStatus>>;
};

export const INITIAL_STATE: PatientState = {
  profile: {
    location: {},
    contentTags: [],
    healthResources: [],
    creditCard: false,
    eligibleServices: {},
    eligibleBrands: [],
    eligibilityIntervals: [],
    hasFamilyAccess: false,
    cobrands: [],
    mfaRequired: false,
  },
  isCoverageKnown: false,
  requestRunning: false,
  error: null,
  profileFetchRunning: false,
  idCardUrl: null,
  idCardLocalPath: null,
  giveConsentRunning: false,
  userInfo: null,
  isOnboarding: false,
  displayCommitmentScreen: false,
  healthProfileCompleted: null,
  changeEmailRunning: false,
  changeEmailError: null,
  changeEmailToken: {},
  unchallengedInvitationSearchRunning: false,
  challengedInvitationSearchRunning: false,
  enrolWithEnrolmentCodesResult: null,
  challengedInvitationQueue: [],
  challengeInvitationRunning: false,
  challengeInvitationError: null,
  patientCreditCardRegisterRunning: false,
  patientCreditCardRegisterSuccess: false,
  patientCreditCardRegisterFailure: false,
};

/** A photo or file that the member chose. Browsers provide `file`, phones `fileUri`. */
export type FileObject = { fileUri?: string; file?: File | Blob; [field: string]: unknown };

export type MemberFields = Partial<PatientProfile>;

export const PatientTypes = actionFamily({
  patientProfileFetchRequest: () => ({}),
  patientProfileFetchSuccess: (profile: MemberFields) => ({ profile }),
  patientProfileFetchFailure: (error: unknown) => ({ error }),
  patientProfileUpdateRequest: (patient: MemberFields) => ({ patient }),
  patientProfileBasicUpdateRequest: (patient: MemberFields) => ({ patient }),
  patientProfileUpdateSuccess: (profile: MemberFields) => ({ profile }),
  patientProfileUpdateFailure: () => ({}),
  patientProfileGiveConsent: (forms: unknown) => ({ forms, at: new Date(clock.now()).toISOString() }),
  patientProfileGiveConsentSuccess: (profile: MemberFields) => ({ profile }),
  patientProfileGiveConsentFailure: (error: unknown) => ({ error }),
  patientProfileDeclineConsent: (forms: unknown) => ({ forms }),
  patientProfileClear: () => ({}),

  patientProfileMedicalIdFetchSuccess: (idCardUrl: string) => ({ idCardUrl }),
  patientProfileMedicalIdFetchFailure: (error: unknown) => ({ error }),
  patientIdCardUpdateRequest: (fileObj: FileObject) => ({ fileObj }),
  patientIdCardUpdateSuccess: (idCardUrl: string) => ({ idCardUrl }),
  patientIdCardUpdateFailure: (error: unknown) => ({ error }),
  patientLocationPermissionRequest: (skip: boolean) => ({ skip }),
  patientLocationServiceAccess: (skip: boolean) => ({ skip }),
  patientUpdateLocationSuccess: (location: MemberLocation) => ({ location }),
  patientUpdateLocationFailure: (error: string) => ({ error }),

  penwickV2UserFetchRequest: () => ({}),
  penwickV2UserFetchSuccess: (profile: UserV2) => ({ profile }),
  penwickV2UserFetchFailure: (isRefused = false) => ({ isRefused }),
  penwickV2UserEligibilitiesFetchRequest: () => ({}),
  penwickV2UserEligibilitiesFetchSuccess: (profile: UserV2Eligibilities) => ({ profile }),
  penwickV2UserEligibilitiesFetchFailure: () => ({}),
  userInfoFetchRequest: () => ({}),
  userInfoFetchSuccess: (userInfo: UserInfo) => ({ userInfo }),
  userInfoFetchFailure: (error?: unknown) => ({ error }),

  patientEnrolWithEnrolmentCodesRequest: (codes: string[]) => ({ codes }),
  patientEnrolWithEnrolmentCodesSuccess: (data: { organization: Organization }[]) => ({ data }),
  patientEnrolWithEnrolmentCodesFailure: (error: unknown) => ({ error }),
  unchallengedInvitationSearchRequest: () => ({}),
  unchallengedInvitationSearchSuccess: () => ({}),
  unchallengedInvitationSearchFailure: () => ({}),
  challengedInvitationSearchRequest: () => ({}),
  challengedInvitationSearchSuccess: (results?: ChallengedInvitation[]) => ({ results }),
  challengedInvitationSearchFailure: () => ({}),
  challengedInvitationQueueRequest: (queue: ChallengedInvitation[]) => ({ queue }),
  /** Without an invitation, this removes the first one. */
  challengedInvitationQueuePop: (invitation?: ChallengedInvitation) => ({ invitation }),
  challengedInvitationQueueNext: () => ({}),
  challengeInvitationRequest: (challenge: ChallengedInvitation, uniqueIdentifiers: string[]) => ({
    challenge,
    uniqueIdentifiers,
  }),
  challengeInvitationSuccess: () => ({}),
  challengeInvitationFailure: (error: unknown) => ({ error }),
  resendInvitationRequest: (email: string, challengedInvitation?: ChallengedInvitation) => ({
    email,
    challengedInvitation,
  }),
  resendInvitationSuccess: () => ({}),
  resendInvitationFailure: (error: unknown) => ({ error }),
  onboardingDeferredEnrolmentComplete: () => ({}),

  setIsOnboarding: (isOnboarding: boolean) => ({ isOnboarding }),
  setDisplayCommitmentScreen: (displayCommitmentScreen: boolean) => ({ displayCommitmentScreen }),
  submitCommitment: () => ({}),
  setHealthProfileSuccess: () => ({}),
  submitHealthProfileCompleted: () => ({}),
  postNotificationsRequest: () => ({}),
  skipEmailVerification: () => ({}),

  patientEmailChangeRequest: (email: string, resend?: boolean) => ({ email, resend }),
  patientEmailChangeSuccess: () => ({}),
  patientEmailChangeFailure: (error: string) => ({ error }),
  setChangeEmailToken: (token: ChangeEmailToken) => ({ token }),
  changeEmailRequest: (password: string) => ({ password }),
  changeEmailSuccess: (email: string) => ({ email }),
  changeEmailFailure: (error: unknown) => ({ error }),
  runStartupAfterChangeEmail: () => ({}),

  patientCreditCardFetchSuccess: (data: WireCard | null) => ({ data }),
  patientCreditCardCharge: (args: { chargeId: string }) => ({ args }),
  patientCreditCardChargeRequest: () => ({}),
  patientCreditCardChargeSuccess: (data: unknown) => ({ data }),
  patientCreditCardChargeFailure: (error: unknown) => ({ error }),
  patientCreditCardRegisterRequest: (token: string, chargeId?: string) => ({ token, chargeId }),
  patientCreditCardRegisterSuccess: (data: WireCard) => ({ data }),
  patientCreditCardRegisterFailure: (error: unknown) => ({ error }),
});

export type PatientAction<Name extends keyof typeof PatientTypes> = ReturnType<(typeof PatientTypes)[Name]>;

type WithPatient = { patient: PatientState };
export const selectPatientState = (state: WithPatient) => state.patient;
export const selectPatientProfile = (state: WithPatient) => state.patient.profile;

/** The province of the member's last known position, or else of their home. */
export const selectPatientProfileLocation = createSelector(selectPatientProfile, ({ location, residesIn }) =>
  typeof location === 'object' && location.province ? location.province : residesIn,
);

const withProfile = (state: PatientState, fields: MemberFields): PatientState => ({
  ...state,
  profile: { ...state.profile, ...fields },
});

const withRequest = (state: PatientState, name: RequestName, status: RequestStatus): PatientState => ({
  ...state,
  requests: { ...state.requests, [name]: status },
});

const failed = (state: PatientState, { error }: { error: unknown }): PatientState => ({
  ...state,
  requestRunning: false,
  error,
});

const cardOf = (card: WireCard): CreditCard => ({
  name: card.cardholder_name,
  last4Digits: card.last_4_digits,
  expirationMonth: card.expiration_month,
  expirationYear: card.expiration_year,
});

const updated = (state: PatientState, { profile }: { profile: MemberFields }): PatientState => ({
  ...withProfile(state, profile),
  requestRunning: false,
  error: null,
});

// Shows an edit at once. It stays after a refusal, and the service's answer is merged into it.
const edited = (state: PatientState, { patient }: { patient: MemberFields }): PatientState => ({
  ...withProfile(state, patient),
  requestRunning: true,
});

export const patientReducer = createReducer(INITIAL_STATE, (on) =>
  on
    // The record is read whenever the member returns to the app, for example from the camera. That must not end the spinner
    // of a photo that is still being sent, and a failure must not look like one of the photo.
    .addCase(PatientTypes.patientProfileFetchRequest, (state) => ({ ...state, profileFetchRunning: true }))
    .addCase(PatientTypes.patientProfileFetchSuccess, (state, { profile }) => ({
      ...withProfile(state, profile),
      profileFetchRunning: false,
      error: null,
    }))
    .addCase(PatientTypes.patientProfileFetchFailure, (state) => ({ ...state, profileFetchRunning: false }))
    // Not shown before the service has accepted it, because a refused change must not look saved.
    .addCase(PatientTypes.patientProfileUpdateRequest, (state) => ({ ...state, requestRunning: true }))
    .addCase(PatientTypes.patientProfileBasicUpdateRequest, edited)
    .addCase(PatientTypes.patientProfileUpdateSuccess, updated)
    // Null, because the photo-ID screen would show any error as its own.
    .addCase(PatientTypes.patientProfileUpdateFailure, (state) => ({ ...state, requestRunning: false, error: null }))
    .addCase(PatientTypes.patientProfileGiveConsent, (state, { at }) => ({
      ...withProfile(state, { hasConsented: true, consentDate: at }),
      giveConsentRunning: true,
    }))
    .addCase(PatientTypes.patientProfileGiveConsentSuccess, (state, { profile }) => ({
      ...withProfile(state, profile),
      giveConsentRunning: false,
      error: null,
    }))
    .addCase(PatientTypes.patientProfileGiveConsentFailure, (state, { error }) => ({
      ...withProfile(state, { hasConsented: false }),
      giveConsentRunning: false,
      error,
    }))
    // Returning to the app without a session clears the record. The token must stay, because the link that opened the
    // app may just have stored it.
    .addCase(PatientTypes.patientProfileClear, ({ changeEmailToken }) => ({ ...INITIAL_STATE, changeEmailToken }))

    .addCase(PatientTypes.patientProfileMedicalIdFetchSuccess, (state, { idCardUrl }) => ({ ...state, idCardUrl }))
    .addCase(PatientTypes.patientProfileMedicalIdFetchFailure, failed)
    .addCase(PatientTypes.patientIdCardUpdateRequest, (state, { fileObj }) => ({
      ...state,
      requestRunning: true,
      idCardLocalPath: fileObj.fileUri ?? null,
    }))
    .addCase(PatientTypes.patientIdCardUpdateSuccess, (state, { idCardUrl }) => ({
      ...state,
      requestRunning: false,
      error: null,
      idCardUrl,
    }))
    .addCase(PatientTypes.patientIdCardUpdateFailure, failed)
    .addCase(PatientTypes.patientUpdateLocationSuccess, (state, { location }) => withProfile(state, { location }))
    .addCase(PatientTypes.patientUpdateLocationFailure, (state, { error }) => withProfile(state, { location: error }))

    .addCase(PatientTypes.penwickV2UserFetchSuccess, (state, { profile }) => ({
      ...withProfile(state, {
        healthResources: profile.healthResources,
        contentTags: profile.contentTags,
        creditCard: profile.creditCard && cardOf(profile.creditCard),
        eligibleServices: profile.eligibleServices,
        eligibleBrands: profile.eligibleBrands,
        hasFamilyAccess: profile.hasFamilyAccess,
        cobrands: profile.cobrands,
      }),
      isCoverageKnown: true,
    }))
    .addCase(PatientTypes.penwickV2UserFetchFailure, (state, { isRefused }) => ({
      ...withProfile(state, {
        healthResources: [],
        contentTags: [],
        creditCard: isRefused ? null : false,
        eligibleServices: {},
        eligibleBrands: [],
        hasFamilyAccess: false,
        cobrands: [],
      }),
      isCoverageKnown: isRefused,
    }))
    .addCase(PatientTypes.penwickV2UserEligibilitiesFetchSuccess, (state, { profile }) =>
      withProfile(state, {
        mfaRequired: profile.isMfaRequired,
        forcedSessionInactivityRequired: profile.isForcedSessionInactivityRequired,
        eligibilityIntervals: profile.eligibilityIntervals,
      }),
    )
    .addCase(PatientTypes.penwickV2UserEligibilitiesFetchFailure, (state) => withProfile(state, { mfaRequired: false }))
    .addCase(PatientTypes.userInfoFetchSuccess, (state, { userInfo }) => ({ ...state, userInfo }))
    .addCase(PatientTypes.userInfoFetchFailure, (state) => ({ ...state, userInfo: {} }))

    .addCase(PatientTypes.patientEnrolWithEnrolmentCodesRequest, (state) => ({ ...state, requestRunning: true }))
    .addCase(PatientTypes.patientEnrolWithEnrolmentCodesSuccess, (state, { data }) => ({
      ...state,
      requestRunning: false,
      enrolWithEnrolmentCodesResult: Array.isArray(data) ? data.map(({ organization }) => organization) : [],
    }))
    .addCase(PatientTypes.patientEnrolWithEnrolmentCodesFailure, failed)
    .addCase(PatientTypes.unchallengedInvitationSearchRequest, (state) => ({
      ...state,
      unchallengedInvitationSearchRunning: true,
    }))
    .addCase(PatientTypes.unchallengedInvitationSearchSuccess, (state) => ({
      ...state,
      unchallengedInvitationSearchRunning: false,
    }))
    .addCase(PatientTypes.unchallengedInvitationSearchFailure, (state) => ({
      ...state,
      unchallengedInvitationSearchRunning: false,
    }))
    .addCase(PatientTypes.challengedInvitationSearchRequest, (state) => ({
      ...state,
      challengedInvitationSearchRunning: true,
    }))
    .addCase(PatientTypes.challengedInvitationSearchSuccess, (state) => ({
      ...state,
      challengedInvitationSearchRunning: false,
    }))
    .addCase(PatientTypes.challengedInvitationSearchFailure, (state) => ({
      ...state,
      challengedInvitationSearchRunning: false,
    }))
    .addCase(PatientTypes.challengedInvitationQueueRequest, (state, { queue }) => ({
      ...state,
      challengedInvitationQueue: queue,
      challengeInvitationError: null,
    }))
    .addCase(PatientTypes.challengedInvitationQueuePop, (state, { invitation }) => ({
      ...state,
      challengedInvitationQueue: invitation
        ? state.challengedInvitationQueue.filter(({ id }) => id !== invitation.id)
        : state.challengedInvitationQueue.slice(1),
      challengeInvitationError: null,
    }))
    .addCase(PatientTypes.challengeInvitationRequest, (state) => ({
      ...state,
      challengeInvitationRunning: true,
      challengeInvitationError: null,
    }))
    .addCase(PatientTypes.challengeInvitationSuccess, (state) => ({
      ...state,
      challengeInvitationRunning: false,
      challengeInvitationError: null,
    }))
    .addCase(PatientTypes.challengeInvitationFailure, (state, { error }) => ({
      ...state,
      challengeInvitationRunning: false,
      challengeInvitationError: error,
    }))
    .addCase(PatientTypes.resendInvitationRequest, (state) => ({ ...state, requestRunning: true }))
    .addCase(PatientTypes.resendInvitationSuccess, (state) => ({ ...state, requestRunning: false }))
    .addCase(PatientTypes.resendInvitationFailure, failed)

    .addCase(PatientTypes.setIsOnboarding, (state, { isOnboarding }) => ({ ...state, isOnboarding }))
    .addCase(PatientTypes.setDisplayCommitmentScreen, (state, { displayCommitmentScreen }) => ({
      ...state,
      displayCommitmentScreen,
    }))
    .addCase(PatientTypes.submitCommitment, (state) => ({ ...state, displayCommitmentScreen: false }))
    .addCase(PatientTypes.setHealthProfileSuccess, (state) => ({ ...state, healthProfileCompleted: true as const }))

    .addCase(PatientTypes.patientEmailChangeRequest, (state) => ({
      ...state,
      changeEmailRunning: true,
      changeEmailError: null,
    }))
    .addCase(PatientTypes.patientEmailChangeSuccess, (state) => ({
      ...state,
      changeEmailRunning: false,
      changeEmailError: null,
    }))
    .addCase(PatientTypes.patientEmailChangeFailure, (state, { error }) => ({
      ...state,
      changeEmailRunning: false,
      changeEmailError: error,
    }))
    .addCase(PatientTypes.setChangeEmailToken, (state, { token }) => ({ ...state, changeEmailToken: token }))
    .addCase(PatientTypes.changeEmailRequest, (state) => ({ ...state, requestRunning: true }))
    .addCase(PatientTypes.changeEmailSuccess, (state, { email }) => ({
      ...withProfile(state, { email }),
      requestRunning: false,
      error: null,
      changeEmailToken: {},
    }))
    .addCase(PatientTypes.changeEmailFailure, (state, action) => ({ ...failed(state, action), changeEmailToken: {} }))
    .addCase(PatientTypes.runStartupAfterChangeEmail, (state) => ({ ...state, changeEmailError: null }))

    .addCase(PatientTypes.patientCreditCardFetchSuccess, (state, { data }) => {
      const known = withRequest(state, 'PATIENT_CREDIT_CARD_FETCH', { status: 'success' });
      return data ? withProfile(known, { creditCard: cardOf(data) }) : known;
    })
    .addCase(PatientTypes.patientCreditCardChargeRequest, (state) =>
      withRequest(state, 'PATIENT_CREDIT_CARD_CHARGE', { status: 'request' }),
    )
    .addCase(PatientTypes.patientCreditCardChargeSuccess, (state) =>
      withRequest(state, 'PATIENT_CREDIT_CARD_CHARGE', { status: 'success' }),
    )
    .addCase(PatientTypes.patientCreditCardChargeFailure, (state, { error }) =>
      withRequest(state, 'PATIENT_CREDIT_CARD_CHARGE', { status: 'error', error }),
    )
    .addCase(PatientTypes.patientCreditCardRegisterRequest, (state) => ({
      ...state,
      patientCreditCardRegisterRunning: true,
      patientCreditCardRegisterSuccess: false,
      patientCreditCardRegisterFailure: false,
    }))
    .addCase(PatientTypes.patientCreditCardRegisterSuccess, (state, { data }) => ({
      ...withProfile(state, { creditCard: cardOf(data) }),
      patientCreditCardRegisterRunning: false,
      patientCreditCardRegisterSuccess: true,
      patientCreditCardRegisterFailure: false,
    }))
    .addCase(PatientTypes.patientCreditCardRegisterFailure, (state, { error }) => ({
      ...state,
      patientCreditCardRegisterRunning: false,
      patientCreditCardRegisterFailure: error,
    })),
);
