/**
 * How the store is kept on the device. The store reads the version alone: Store/persistedSlices.ts decides which slices
 * are kept, and which of their fields. The list here only tells the same to whoever asks the configuration.
 */
export const storePersist = {
  active: true,
  /** Raised when stored member, chat or family state of an earlier version can no longer be read. */
  reducerVersion: '5.0',
  storeConfig: {
    blacklist: [
      'appSession',
      'deeplink',
      'videoSession',
      'history',
      'wellnessCenter',
      'habits',
      'activeMinutes',
      'wellBeingAssessment',
      'appointmentBooking',
      'providerBooking',
    ],
  },
};
