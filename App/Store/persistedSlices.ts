/** What of a slice outlives the process. */
export type PersistedSlice = {
  /**
   * Fields that mean something only while the app runs, such as request flags. They are neither written nor read back.
   * "preferences.loading" is a field inside another.
   */
  without?: readonly string[];
  /** Fields that only the device's secure storage may hold. */
  secrets?: readonly string[];
  /** The slice tells of one member, and is read back for nobody else. */
  isPersonal?: true;
  /** While a session lasts, each tab writes only those fields that it has changed itself. */
  isShared?: true;
};

/** The slices that are kept on the device. Whatever is not listed starts afresh at every launch. */
export const persistedSlices: Record<string, PersistedSlice> = {
  features: {},
  accountLinking: { isPersonal: true, without: ['running'] },
  app: { without: ['pushTokenRetryCount', 'updateStatusDuration', 'otaLabel'] },
  login: {
    // An answer such as "others use this computer" must outlast a tab that has never heard of it.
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

/** Dropped when the app's idea of them has changed since they were written. */
export const versionedSlices = ['patient', 'history', 'family'];
