/** How the store is kept on the device. What is left out of single slices stands beside the store. */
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
