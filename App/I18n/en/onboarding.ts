/** Texts of the first screen, and the titles of some that the navigation needs at once. */
export const onboarding = {
  WelcomeScreen: {
    title: 'Welcome to {{productName}}',
    subtitle: 'Your health and wellness is everything.\nWe’re here to help.',
    slide0Header: 'Welcome to {{productName}}',
    slide0Text: 'Your health and wellness is everything.\nWe’re here to help.',
    signUp: 'Create Your Account',
    logIn: 'Log In',
    downloadApp: 'Download app',
    errorTitle: 'Oops, something went wrong.',
    errorSubtitle: 'Please try again.',
  },
  GeolocationScreen: {
    title: 'Location',
    infoText:
      'We need to know your general location to connect you to the right professionals, and help you find nearby clinics and pharmacies.',
    shareMyLocationButton: 'Next',
    locationPermissionsSkippedTitle: 'Allow {{productName}} to use your location',
    locationPermissionsSkippedText: 'So we can connect you with the right professionals',
    locationPermissionsUnavailableTitle: 'Your location is unavailable',
    locationPermissionsUnavailableText: 'Please check your privacy settings',
    locationPermissionsDisabledTitle: 'Enable location permissions',
    locationPermissionsDisabledText: 'So we can connect you with the right professionals',
  },
  GeolocationServiceScreen: {
    title: 'Location',
    infoText:
      'We need to know your general location to connect you to the right professionals, and help you find nearby clinics and pharmacies.',
    activateLocationServiceButton: 'Activate location service',
    locationPermissionsSkippedTitle: 'Allow {{productName}} to use your location',
    locationPermissionsDisabledTitle: 'Enable location service',
    locationPermissionsDisabledText: 'So we can connect you with the right professionals',
  },
  LockScreen: {
    title: 'Welcome back',
    subtitle: 'Unlock the app using Face ID or Touch ID.',
  },
  UnsupportedVersion: {
    title: 'Update available',
    message:
      'We don’t support this version of the app anymore. Please install the latest version to get access to exciting new features!',
    gotoStore: 'Get the update',
  },
  CoverageScreen: {
    title: 'Your Coverage',
    activeHeader: 'Your coverage is brought to you by:',
    inactiveHeader: 'Inactive Coverages',
    addCoverageButton: 'Add a Coverage',
    addCoverageDescription: 'Add a coverage to unlock more services',
  },
} as const;
