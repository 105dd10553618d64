/**
 * How the store is kept on the device. The store reads only the version from here; Store/persistedSlices.ts decides
 * which slices and fields are kept. `storeConfig` has no effect and is there for code that asks the configuration.
 */
export const storePersist = {
  active: true,
  /** Raise this when the app can no longer read member, chat or family state that an earlier version has stored. */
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
