/** Texts of all screens from the welcome screen to the tabs: sign-up, the steps after signing in, coverage, errors. */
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
  AccountLinkingScreen: {
    loading: {
      title: 'Taking you to Tessarin...',
      hintText: '',
      hintCta: '',
    },
    matchingEmailLogin: {
      title: "We've found an account with your email",
      subtitle: ["It seems you've already signed up for Tessarin using ", ', log in below to link your accounts.'],
      primaryButton: 'Log in',
      hintText: "Haven't used this email to sign up to Tessarin?",
      hintCta: 'Click here for support',
    },
    nonMatchingEmail: {
      title: 'Have you used Tessarin before?',
      subtitle: "If you've already used the Tessarin platform in the past, you can link your accounts.",
      primaryButton: 'Yes',
      secondaryButton: 'No',
    },
    nonMatchingEmailLogin: {
      title: 'Log in to link your accounts',
      subtitle: ["If you've already signed up for Tessarin, log in below to link your account with ", '.'],
      primaryButton: 'Log in',
    },
    linkingError: {
      title: 'Oops!',
      subtitle: 'There seems to have been an issue on our end.',
      primaryButton: 'Try again',
      tertiaryButton: 'Take me back home',
    },
    generalError: {
      title: 'Oops!',
      subtitle: "You've reached this screen by mistake.",
      primaryButton: 'Take me back home',
    },
  },
  AccountCreationScreen: {
    title: 'Create your account',
    subtitle: [
      'Already use Tessarin or an app powered by Tessarin?',
      'Login',
      'First time here? Enter a personal email address and create a password.',
    ],
    emailLabel: 'Email Address',
    passwordLabel: 'Create Password',
    passwordReqs:
      'Your password should have at least 12 characters, not have more than 2 identical characters in a row, and must have 3 of the following 4 types of characters: a lower-case letter, an upper-case letter, a number and a special character (such as !@#$%^&*)',
    signUp: 'Sign Up',
    ageDisclaimer: 'By creating an account, you certify you are at least 14 years of age.',
  },
  EnrolmentCodeScreen: {
    title: 'Enter your access code',
    body: 'If you have an access code, please enter it below.',
    enrolmentCode: 'Access Code',
    next: 'Next',
    contactSupport: 'Contact Support',
    error: {
      invalid: 'Your access code is invalid, please contact support.',
    },
  },
  InvitationEmailScreen: {
    title: 'Enter your invited email',
    body: 'If you are able to claim coverage for {{productName}}, an email will be sent to your work, organization, or personal address.',
    inputLabel: 'Invited Email Address',
    invalidEmail: 'Please enter a valid email address',
    next: 'Next',
  },
  InvitationEmailScreenErrorScreen: {
    title: 'Oops!',
    subtitle:
      'We weren’t able to verify your identity based on the information you provided. \n\nPlease contact us for further assistance.',
    contactUs: 'Contact us',
  },
  MultipleMatchesErrorScreen: {
    title: 'Oops!',
    subtitle:
      "We weren't able to sign you up based on the information you provided. \n\nPlease contact us for further assistance.",
    contactUs: 'Contact Us',
  },
  UnknownErrorScreen: {
    title: 'Oops!',
    subtitle: 'Something went wrong. \n\nPlease try again or contact us for further assistance.',
    tryAgain: 'Try Again',
    callSupport: 'Call Support',
  },
  EnrolmentCodeErrorScreen: {
    title: 'Oops, the link you clicked on is not valid',
    subtitle: 'Please try signing up again.',
    tryAgain: 'Try Again',
    contactSupport: 'Contact Support',
  },
  NeedHelpScreen: {
    title: 'Need help?',
    subtitle:
      "We couldn't find you based on your name and birthday, so we are trying to find you using the email you were invited with.",
    instruction: 'Make sure that you:',
    description1: 'Enter the correct name and birthday, as it appears on your paystub or government ID.',
    description2: 'Check with your HR administrator to make sure your company offers {{productName}}.',
    tryAgain: 'Try Again',
    callSupport: 'Call Support',
    moreInfo: 'More Info',
  },
  UniqueIDErrorScreen: {
    title: "Oops, we can't find you",
    subtitle: "We weren't able to find a match for the number that you entered.",
    instruction: 'Make sure that you:',
    description1: 'Correctly enter your unique ID.',
    description2: 'Contact us if you are still having trouble.',
    tryAgain: 'Try Again',
    callSupport: 'Call Support',
    moreInfo: 'More Info',
  },
  InvitedEmailErrorScreen: {
    title: "Oops, we can't find you",
    subtitle: '{{productName}} is a corporate benefit offered to employees and their families.',
    instruction: 'Make sure that you:',
    description1: 'Correctly entered the email that you were invited at.',
    description2: 'Check with your HR administrator to make sure your company offers {{productName}}',
    tryAgain: 'Try Again',
    callSupport: 'Call Support',
    moreInfo: 'More Info',
  },
  InvitedEmailErrorWithOrgEnrolmentCode: {
    title: "Oops, we can't find you",
    instruction: 'Make sure that you correctly entered:',
    description1: 'Your first name, last name, and birthday',
    description2: 'Your email address where you received your invite',
    body: 'Check with your HR administrator to make sure your company offers {{productName}}',
    subbody: 'If your organization gave you an access code, you can use it to sign up.',
    tryAgain: 'Try Again',
    code: 'I have an access code',
    callSupport: 'Call Support',
  },
  VerifyEmailScreen: {
    title: 'Verify your email',
    subtitle: 'We just sent an email to <0>{{email}}</0>. Please click the link to verify your email address.',
    openEmailApp: 'Open Email App',
    verify: "I've clicked the link",
    notVerified: 'Email is not verified.',
    verificationBlock: 'Please wait for {{seconds}} seconds before retry.',
    needHelp: 'Need help?',
    emailSentModal: {
      title: 'Check your email',
      body: 'We just resent the verification email to',
      action: 'Okay',
    },
    error: {
      generic: {
        title: 'Oops!',
        body: 'Something went wrong. Please try again.',
        action: 'OK',
      },
    },
  },
  VerifyEmailHelpScreen: {
    title: 'Need help?',
    subtitle: 'Having trouble finding your verification email? Try one of the options below.',
    resendEmailVerification: 'Resend Verification Email',
    contactUs: 'Contact Us',
  },
  VerifyEmailSuccessScreen: {
    title: 'Success!',
    subtitle: 'Your email has been verified.',
    continueButtonLabel: 'Continue',
  },
  ConsentScreen: {
    signupFlow: {
      title: 'Consent',
      subtitle: 'Please read and agree to the consent.',
      actions: { finish: 'Next' },
    },
    startupFlow: {
      title: 'We have updated our consent',
      subtitle: 'Please read and agree to our updated consent.',
      actions: { finish: 'Finish' },
    },
    guardianshipConfirmation: 'Are you the custodial parent of {{givenName}} {{familyName}}?',
    accept: {
      primary: 'I have read and agreed to the Consent',
      dependant: 'I have read and agreed to the Guardian Consent for {{givenName}} {{familyName}}.',
    },
    actions: {
      yes: 'Yes',
      no: 'No',
      cancel: 'Cancel',
    },
    finishPopup: {
      title: 'Consent',
      body: 'By continuing you agree to the terms and conditions of the contract.',
      decline: 'Cancel',
      agree: 'Continue',
    },
    cancelPopup: {
      title: 'Are you sure?',
      body: 'You will be signed out from this account. You must agree to the consent in order to continue using {{productName}}.',
      decline: 'Cancel',
      agree: 'Sign Out',
    },
  },
  OnboardingProfileScreen: {
    title: 'Complete your profile',
    subtitle:
      'Make sure to enter your name and birthday as it appears on a piece of government ID. We need this in order to verify your identity.',
    next: 'Next',
  },
  CommitmentScreen: {
    title: 'A note about our in-app consultations',
    subtitle:
      "When you need one, it would mean a lot to us if you remember these things. Check each one when you've read it.",
    commitments: {
      goals: {
        title: 'Safety and optimal care are our main goals',
        description:
          'Our care team recommends what is best for your health. Sometimes that means seeing someone in person.',
      },
      data: {
        title: 'Your data is important, keep it safe',
        description: 'Choose a strong password and keep it to yourself. On a shared device, log out when you’re done.',
      },
      safety: {
        title: 'Always consult safely',
        description: 'Choose a quiet, private place for your consultation. Never consult while driving.',
      },
      respect: {
        title: 'Thank you for being respectful',
        description: 'Our care team is here to listen and to help. Please treat them with the same kindness.',
      },
    },
    ctaButton: 'I agree',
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
  PushNotificationPermissionScreen: {
    title: 'Stay on track!',
    bodyAllow: ["Allow push notifications to make sure you don't miss", 'any messages or video calls!'],
    bodyNotify: 'We might also notify you about:',
    bodyNotifyBulletPoints: ['New health and wellness content', 'Motivational nudges to help you reach your goals'],
    cta: 'Allow notifications',
  },
  PushNotificationPermissionModalScreen: {
    title: 'Stay informed with notifications',
    subheader: 'Get updates about when your chat has been reviewed',
    primaryButton: 'Turn on notifications',
    secondaryButton: 'Not now',
  },
  PublicComputerScreen: {
    title: 'Are you on a public computer?',
    subtitle: "For your security, you'll be automatically logged out after 3 hours of inactivity on a public computer.",
    yes: 'Yes',
    no: 'No',
    remember: "Don't ask me again on this computer",
    continue: 'Login',
  },
  MandatoryMFAScreen: {
    title: 'Security',
    subtitle: [
      'To make your account more secure, ',
      'multi-factor authentication is required by one of your organizations.',
      "You'll be prompted to enter an additional authentication code sent via SMS every time you login.",
    ],
    setupBtn: 'Set Up Now',
    contactUsBtn: 'Contact Us',
    signout: 'Sign out',
  },
  MultiFactorAuthentication: {
    title: 'Multi-factor authentication',
    label: 'Enable',
    description: {
      off: 'Use SMS codes or other authentication methods for a secure login.',
      on: 'SMS Codes or other authentication methods will be used for a secure login.',
      mandatory: 'Multi-factor authentication is required by one of your organizations and cannot be turned off.',
    },
    confirmModal: {
      title: 'Please note!',
      description:
        "Once you start the setup process for multi-factor authentication, you'll need to complete it or you will be logged out of the application.",
      cancel: 'Cancel',
      confirm: 'Continue',
    },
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
  LoginErrorScreen: {
    title: 'There was an unexpected error',
    subtitle: 'Try to login again. If the problem persists, please contact support.',
    login: 'Login',
  },
  CoverageScreen: {
    title: 'Your Coverage',
    activeHeader: 'Your coverage is brought to you by:',
    inactiveHeader: 'Inactive Coverages',
    addCoverageButton: 'Add a Coverage',
    addCoverageDescription: 'Add a coverage to unlock more services',
  },
  EligibilityClaimScreen: {
    title: 'Claim your coverage',
    subtitle: 'Please select one of the following options:',
    options: {
      accessCodeTitle: 'Claim coverage using an access code',
      accessCodeSubtitle: 'Check your invitation email for the code',
      resendEmailTitle: 'Resend your invitation email',
      resendEmailSubtitle: 'An email will be sent to your work or personal address',
      faqTitle: 'Already have an account? Visit our FAQ',
      faqSubtitle: 'Your question may have already been answered',
      supportTitle: 'Reach our support team',
      supportSubtitle: 'Contact us to get help',
    },
  },
  ClaimAccessScreen: {
    title: 'Claim access',
    subtitle:
      'We need more information to unlock your {{productName}} services. Please click the button in your invitation email, or enter your access code manually below.',
    accessCode: 'Access Code',
    next: 'Next',
  },
  ClaimAccessSuccessScreen: {
    title: 'Services unlocked',
    subtitle: 'You now have access to virtual care services, thanks to...',
    nextBtn: 'Next',
    finishBtn: 'Finish',
    contactUs: ["Think something's wrong?", 'Contact us'],
  },
  ChallengedEnrolmentsSearchScreen: {
    title: 'Claim Access',
    subtitle: 'Please select all organization(s) from which you received an invitation to join ',
    otherOrganization: 'I was invited by another organization',
    nextButton: 'Next',
  },
  ChallengedEnrolmentUniqueIdScreen: {
    claimAccessButton: 'Claim Access',
  },
  CheckEmailScreen: {
    title: 'Check your email',
    subtitle:
      "If you have access to <0>{{productName}}</0>, you'll receive an email at <1>{{email}}</1>. Click on the button in this email to unlock your services.",
    openEmailButton: 'Open email app',
  },
  NoInvitationsFoundErrorScreen: {
    title: 'Oops!',
    subtitle:
      "We weren't able to find any coverages based on your information. \n\nThink this is wrong? Please contact us for further assistance.",
  },
  ChallengedInvitationFooter: {
    body: 'You can claim access in the app at any time.',
    skipForNow: 'Skip for now',
  },
} as const;
