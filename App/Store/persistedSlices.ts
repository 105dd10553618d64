/** Which parts of a slice are kept on the device. */
export type PersistedSlice = {
  /**
   * Fields that are valid only while the app runs, such as request flags. They are neither stored nor restored.
   * "preferences.loading" is a field inside another one.
   */
  without?: readonly string[];
  /** Fields that are kept only in the device's secure storage. */
  secrets?: readonly string[];
  /** Holds one member's data, and is restored only for that member. */
  isPersonal?: true;
  /** Each tab writes only the fields that it has changed itself, until the member signs out. */
  isShared?: true;
};

/** The slices that are kept on the device. All others start empty at every launch. */
export const persistedSlices: Record<string, PersistedSlice> = {
  features: {},
  accountLinking: { isPersonal: true, without: ['running'] },
  app: { without: ['pushTokenRetryCount', 'updateStatusDuration', 'otaLabel'] },
  login: {
    // A tab that doesn't know an answer such as "others use this computer" must not overwrite it.
    isShared: true,
    secrets: ['idToken', 'accessToken', 'refreshToken', 'secondaryAccessToken'],
    without: [
      'createAccountRunning',
      'fetching',
      'username',
      'password',
      'error',
      'toggleMfaRequestRunning',
      'toggleMfaRequestFailed',
      'isLoggingIn',
      'isLoggingOut',
      'emailVerificationRunning',
      'emailVerificationCheckSilent',
      'emailVerificationResendRunning',
      'emailVerificationResendFailed',
      'emailVerificationBlock',
    ],
  },
  patient: {
    isPersonal: true,
    without: [
      'profileFetchRunning',
      'requests',
      'requestRunning',
      'error',
      'giveConsentRunning',
      'changeEmailRunning',
      'changeEmailError',
      'changeEmailToken',
      'unchallengedInvitationSearchRunning',
      'challengedInvitationSearchRunning',
      'enrolWithEnrolmentCodesResult',
      'challengedInvitationQueue',
      'challengeInvitationRunning',
      'challengeInvitationError',
      'patientCreditCardRegisterRunning',
      'patientCreditCardRegisterSuccess',
      'patientCreditCardRegisterFailure',
    ],
  },
  family: { isPersonal: true, without: ['requestRunning', 'requestError'] },
  notifications: { without: ['preferences.loading'] },
  content: {},
};

/** Slices that are deleted from the device when `reducerVersion` changes. */
export const versionedSlices = ['patient', 'history', 'family'];
