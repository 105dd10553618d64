/** Texts of the home tabs: Today, Get Care and its categories, and the other tabs. */
export const en = {
  HomeScreen: {
    welcome: 'Welcome, {{name}}',
    subWelcomeOpen: 'How can we help you today?',
    featured: 'New',
    recentMessages: {
      title: 'Recent Messages',
      seeAll: 'See All',
      resume: 'Resume',
      goChat: 'Go to chat',
    },
    promotedContentTitle: 'Exclusively from Tessarin',
    scopeOfPractice: {
      title: 'What can {{productName}} help you with?',
    },
    privacyPolicy: {
      link: 'privacy policy',
    },
  },
  HistoryScreen: {
    tabTitle: 'History',
  },
  TodayScreen: {
    welcome: 'Hi {{name}}',
  },
  MoveScreen: {
    tabTitle: 'Move',
  },
  MindScreen: {
    tabTitle: 'Mind',
    help: 'Get urgent help',
  },
  ChatScreen: {
    tabTitle: 'Chat',
    tabs: {
      getCare: 'Get Care',
    },
    noEpisodes: {
      title: 'It looks like you haven’t chatted with us yet!',
      body: 'This is where you’ll be able to access your consultation history.',
    },
    noneOfTheAbove: 'None of the above',
    actions: {
      submit: 'Submit',
    },
    input: {
      placeholder: {
        tap: 'Tap a button to answer',
        send: 'Send a message...',
      },
    },
  },
  BrowseScreen: {
    tabTitle: 'Browse',
  },
  BusierThanUsualBanner: {
    title: "We're busier than usual",
    subTitle:
      'Due to an unusually high number of consultations, we apologize in advance for any potential delays and greatly appreciate your patience.',
  },
  RatingBanner: {
    title: 'Enjoying {{productName}}?',
    subTitle: 'Spread the word by rating us.',
    linkText: '\nTap here to let us know what you think.',
  },
  AppleWatchDisconnectedBanner: {
    title: 'Apple Health Disconnected',
    subTitle: 'To continue monitoring your activities accurately in the app, ',
    linkText: 'please reconnect your device',
  },
  PsyPilotBanner: {
    title: 'Need to talk to someone?',
    subTitle: 'You can now meet with a psychologist on Tessarin.',
    linkText: 'Tap here to get started.',
  },
  ChangeEmailBanner: {
    title: 'Signed up with a work email?',
    subTitle: 'You can now change your login email to your personal email address.',
    linkText: 'Tap here to update.',
  },
  InactiveInfoCard: {
    singleBrand: {
      title: 'Your coverage is no longer active.\n\nDo you have a new coverage?',
      subtitle: 'Add it now to unlock virtual care services and wellness content.',
      cta: "Let's go",
    },
    // The card shows "<title>, <body>." as one sentence, so the bodies start in lower case and have no full stop.
    multiBrand: {
      title: 'Your coverage has been migrated to:',
      cta: 'Get care',
      qel: {
        title: 'Tessarin',
        body: 'care for your body and mind, all in one place',
      },
      orlenza: {
        title: 'Sarvel Health Virtual Care',
        body: 'brought to you by Orlenza',
      },
      northvale: {
        title: 'Mendara',
        body: 'brought to you by Northvale',
      },
    },
  },
  GetCareScreen: {
    stillAsking: 'We’re still checking which care your coverage includes.',
  },
  ZeroEligibilityInfoCard: {
    title: "It looks like you haven't added a coverage yet!",
    subtitle: {
      todayScreen: "You're only a few steps away from unlocking virtual care services and wellness content.",
    },
    button: "Let's go",
  },
  AppLaunchpad: {
    header: 'Access Services With…',
    qel: {
      title: 'Tessarin',
      body: 'Care for your body and mind, all in one place',
    },
    orlenza: {
      title: 'Sarvel Health Virtual Care',
      body: 'Brought to you by Orlenza',
    },
    northvale: {
      title: 'Mendara',
      body: 'Brought to you by Northvale',
    },
    brisko: {
      title: 'Quorvel',
      body: 'Brought to you by Brisko',
    },
  },
  RecentCarePlans: {
    header: 'Care Plans',
    headerButton: 'See All',
    noCarePlansBody:
      'After a consultation, you may receive a Care Plan with recommendations on how to improve your well-being.',
    noCarePlansButton: 'Get Care',
  },
  DiscoverNewContent: {
    title: 'Discover Something New',
    length: {
      minutes: 'mins',
    },
  },
  ServiceCategory: {
    emergencyService: {
      icon: 'information-outline',
      title: 'We are not emergency services',
      description:
        'If someone’s life is at risk or the symptoms are severe, call 911 (in Canada and the United States) or 112 (in Europe) right away.',
    },
    learnMore: 'Learn more:',
    scopeOfPractice: {
      title: 'What can you consult for?',
    },
    privacyPolicy: {
      text: 'Rest assured, what you share with us will not be disclosed to your employer or insurer. For more information, read our',
    },
  },
  CmsFeedScreen: {
    retry: {
      title: 'Oops!',
      copy: 'We couldn’t load this content. Please try again.',
      cta: 'Retry',
    },
  },
  getCareScreen: {
    serviceGroup1: 'Chat with a specialist',
  },
} as const;
