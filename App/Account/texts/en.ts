/** Texts of the account screens, such as family, payment and security. The profile's are in `Onboarding/texts`. */
export const en = {
  PhotoIdScreen: {
    title: 'Health Card',
    body: 'Please upload a photo of your health card.',
    bodyChild: "Please upload a photo of your child's health card.",
    initialButton: 'Select Photo',
    editButton: 'Retake Photo',
    error: {
      title: 'Problem Uploading Photo',
      body: 'There was a problem uploading the photo. Please try again later.',
      ok: 'Ok',
    },
  },
  FamilyScreen: {
    title: 'Family',
    empty: {
      body: 'Take care of your family with {{productName}}! We’ll help keep everyone happy and healthy.',
      buttonA: 'Add adult (14+)',
      disclaimerA: 'Adults and children 14 years and older will get an invite to create an account',
      buttonC: 'Add child (0-13)',
      disclaimerC: 'Children under 13 are added to your account and you can consult with them',
    },
    full: {
      child: 'Child',
      invited: 'Invited',
      buttonA: 'Add adult (14+)',
      buttonC: 'Add child (0-13)',
    },
    deleteInvite: {
      title: 'Delete Email Invite',
      body: 'Are you sure you want to delete the invite for: ',
      cancel: 'Cancel',
      delete: 'Delete',
    },
    addAdult: {
      title: 'Add an Adult',
      body: 'Who can be invited to {{productName}}?',
      bullet1: 'Your spouse',
      bullet2: 'Your children aged 14-21 years old',
      bullet3: 'Your children aged 22-25 who are full-time students',
      email: 'Email address',
      button: 'Send Invite',
      error: {
        invalidEmail: 'Please enter a valid email address',
        alreadyFamilyMember: 'This email is already added to your family',
      },
    },
    AddDependentScreen: {
      add: {
        title: 'Add Child Account',
        body: 'You can create an account for a child under your custody who is 13 years old or younger.',
        legalName: 'Legal first name',
        familyName: 'Legal last name',
        hint: {
          givenName: 'Helps our health team identify your child',
          familyName: 'Helps our health team identify your child',
        },
        button: 'Next',
        error: {
          invalidBday: 'Children 14 and over can create their own account',
        },
      },
    },
    DependentProfileScreen: {
      title: 'Child Profile',
      givenName: 'Legal First Name',
      familyName: 'Legal Last Name',
      bday: 'Date of Birth',
    },
  },
  DependentConsentScreen: {
    title: 'Guardian Consent',
    body: 'I have read and understood this patient consent form and consent to care via telemedicine using the Platform.',
    decline: 'Cancel',
    agree: 'Agree',
  },
  PaymentScreen: {
    title: 'Payment',
    body: '{{productName}} will use this credit card whenever you pay for a service that isn’t included in your coverage.',
    edit: {
      button: 'Edit card',
    },
    add: {
      title: 'Add a Card',
      description:
        'Add a credit card so that you can pay out-of-pocket for services that aren’t included in your coverage.',
      namePlaceholder: 'Name',
      cardNumberPlaceholder: '1234 5678 1234 5678',
      expiryPlaceholder: 'MM/YY',
      monthYearPlaceholder: 'MONTH/YEAR',
      firstName: 'First name on card',
      lastName: 'Last name on card',
      required: 'Required',
      save: 'Save card',
      success: {
        title: 'Card Added/Updated',
        body: "You will only be charged for services that aren't included in your coverage.",
        accept: 'Finish',
      },
    },
    alerts: {
      charge: {
        title: 'Charge Card',
        body: 'Your card will be charged {{amount}} CAD for: {{description}}',
        decline: 'Cancel',
        accept: 'Accept',
      },
      success: {
        title: 'Payment Successful',
        body: 'The payment was successful.',
        accept: 'Ok',
      },
      failure: {
        title: 'Error',
        body: 'There was an error authorizing your charge, please try again later.',
        accept: 'Ok',
      },
      addCard: {
        title: 'Add Payment Card',
        body: 'Please add a card in order to pay for your consultation.',
        decline: 'Cancel',
        accept: 'Add Card',
      },
      alreadyPaid: {
        title: 'Already Paid',
        body: 'You already paid for this consultation.',
        accept: 'Ok',
      },
    },
  },
  LegalScreen: {
    title: 'Info & Legal',
    version: 'App Version',
    versionCode: '{{version}} (bundle: {{otaVersion}})',
    otaVersionNotAvailable: 'n/a',
    consent: 'Consent',
    dateFormat: 'MMMM Do, YYYY',
    guardianConsent: 'Guardian Consent',
    closeAccount: 'Close Account',
    about: 'About {{productName}}',
    privacy: 'Privacy Policy',
    terms: 'Terms of Service',
    viewSupport: 'Help and Support Documentation',
    emailSupport: 'Contact us',
  },
  SecurityScreen: {
    title: 'Security',
    appLock: {
      title: 'App lock',
      label: 'Enable',
    },
    description:
      'To make your account more secure, we’ll ask you to reauthenticate with your device’s fingerprint or facial authentication after 1 minute of inactivity.',
    notEnrolled:
      'To use this feature, you’ll need to set up your Face ID or Touch ID on your device first from your system settings.',
    unsupported: 'It looks like your device does not support Face ID or Touch ID.',
  },
  BenefitsScreen: {
    title: 'Benefits',
    subtitle: 'Discover the benefits available to you',
  },
  ChangeEmailScreen: {
    title: 'Change Email',
    body: 'Choose a personal email address that you have access to at all times. This is the email you will use to sign in and where you’ll receive communications from {{productName}}.',
    placeholder: 'Personal Email Address',
    button: 'Save',
    error: {
      invalidEmail: 'Please enter a valid email address',
    },
  },
  ChangeEmailConfirmationScreen: {
    title: 'Please verify your email address',
    description:
      "We've just sent an email to <0>{{email}}</0> to verify your new email address. Your link will expire in 24 hours.",
    resend: 'Click here to resend your verification email',
    support: {
      title: 'Reach our support team',
      subtitle: "Contact us to get help if you can't access your verification email",
    },
    alert: {
      resent: {
        title: 'Verification email has been resent',
        body: 'Please check your inbox for a verification email',
        accept: 'Okay',
      },
      spamBlock: {
        title: 'Verification email has been resent too many times',
        body: 'Please contact support to resolve your issue',
        accept: 'Contact support',
      },
    },
  },
  VerifyNewEmailScreen: {
    confirm: {
      title: 'Verify your new email address by entering your password',
      titleWithoutPassword: 'Verify your new email address',
      currentEmail: 'Current Email',
      newEmail: 'New Email',
      password: 'Password',
      passwordRequired: 'Please enter a password',
      cta: 'Next',
    },
    success: {
      title: 'Success!',
      body1:
        'Your email address has been updated to {{email}}. You can now use this email address to sign in to the app.',
      continue: 'Continue',
    },
    error: {
      tokenExpired: {
        title: 'Oh no!',
        body1: 'Your verification link is no longer valid.',
        body2:
          'Please change your email again and make sure to verify your new email within 24 hours. You can only use your link once.',
      },
      tokenInvalid: {
        title: 'Oh no!',
        body1: 'Something went wrong.',
        body2: 'Please try again, or contact us for further assistance.',
      },
      emailChangeError: {
        title: 'Oh no!',
        body1: 'We weren’t able to verify your email address based on the information you provided.',
        body2: 'Please contact us for further assistance.',
      },
      ctaContactUs: 'Contact Us',
    },
  },
  CloseAccountScreen: {
    title: "We're sad to see you go",
    permanent: ['Please know that closing your {{productName}} account is', 'permanent', 'and can’t be undone.'],
    note: [
      'Before you go, please note:',
      ['You will', 'lose access', 'to your conversations, care plans and appointments in the app.'],
      ['We may', 'keep your health records', 'for as long as the law requires us to.'],
    ],
    privacy: [
      'To learn how we handle your personal information, read our',
      'Privacy Policy',
      'and',
      'Terms of Service',
      'or write to our privacy team at ',
    ],
    support: ['If something is not working for you, write to us at ', ' and we will do our best to help.'],
    cta: {
      button: 'Request to close account',
      subject: '{{productName}} - Account closure request',
      body: 'Hi, this is a request to close my {{productName}} account. My login email is {{loginEmail}} and my reason for deletion is:',
    },
  },
  NotificationsScreen: {
    header: {
      title: 'Notifications',
      subtitle: 'We’ll always keep you informed about important account information, and Tessarin service updates.',
    },
    title: 'Stay on track!',
    notificationsNotAllowed: {
      body: "To make sure you don't miss any messages or video calls, enable notifications by going to your device settings.",
      bulletPoints: [
        'We might also notify you about:',
        'New health and wellness content',
        'Motivational nudges to help you reach your goals',
      ],
      cta: 'Go to device settings',
    },
    notificationsAllowed: {
      messagesAndVideoCalls: {
        title: 'Messages and video calls',
        description:
          'Messages and calls from our care team and providers with updates on your health concerns. This is essential for your care and cannot be turned off.',
        label: 'App notifications',
      },
      brandNewContent: {
        title: 'Brand new content',
        description: 'New videos, articles, and guided meditations tailored to your well-being goals',
        label: 'App notifications',
      },
      challengeUpdates: {
        title: 'Challenge updates',
        description: 'Achieved targets and updates in challenges you’ve joined',
        label: 'App notifications',
      },
      importantAnnouncements: {
        title: 'Important announcements',
        description:
          'Hear about achieved targets, new app features, and special events tailored to your wellbeing goals',
        label: 'App notifications',
      },
      wbiReminders: {
        title: 'Well-being Score reminder',
        description: 'Your reminder each month to check in with your well-being and review your progress',
        label: 'App notifications',
      },
    },
  },
} as const;
