/** Shown before a tracker is connected. Both generations of trackers use these texts. */
const trackerIntro = {
  fitbit: {
    title: 'Connect Fitbit',
    subtitle: 'Count the activity from your Fitbit',
    alert:
      'Fitbit will ask you which data you want to share. Make sure that **activity and exercise** is selected, otherwise your minutes can’t be counted.',
    markdown:
      '- Sync your device with the **Fitbit app**.\n- Press the button below and sign in to your **Fitbit account**.\n- Allow access to your activity. You will then come back here.',
    connectCta: 'Connect Fitbit',
  },
  google: {
    title: 'Connect Google Fit',
    subtitle: 'Count the activity from Google Fit',
    markdown:
      '- Make sure that the **Google Fit app** is tracking your activity.\n- Press the button below and sign in to the **Google account** you use with it.\n- Allow access to your activity. You will then come back here.',
    connectCta: 'Connect Google Fit',
  },
  apple: {
    title: 'Connect Apple Health',
    subtitle: 'Count the activity from your iPhone and Apple Watch',
    markdown:
      '- Press the button below. Your iPhone will ask you which data you want to share.\n- Turn on **activity, steps, distances and workouts**.\n- You can change your choice at any time in the **Health app**.',
    connectCta: 'Connect Apple Health',
  },
  strava: {
    title: 'Connect Strava',
    subtitle: 'Count the activities you save in Strava',
    markdown:
      '- Strava shares your **runs, rides and swims**. It doesn’t share your steps.\n- Press the button below and sign in to your **Strava account**.\n- Allow access to your activities. You will then come back here.',
    connectCta: 'Connect Strava',
  },
  garmin: {
    title: 'Connect Garmin',
    subtitle: 'Count the activity from your Garmin device',
    markdown:
      '- Sync your device with the **Garmin Connect app**.\n- Press the button below and sign in to your **Garmin account**.\n- Allow access to your activity. You will then come back here.',
    connectCta: 'Connect Garmin',
  },
} as const;

/** Texts of weekly active minutes, their history and target, and the settings of fitness trackers. */
export const en = {
  HealthTrackerSettings: {
    title: 'Fitness Trackers',
    help: 'How trackers work',
    sections: {
      usersTrackers: 'Your trackers',
      allTrackers: 'Available trackers',
      comingSoon: 'Coming soon',
    },
    ctas: {
      connect: 'Connect',
      disconnect: 'Disconnect',
      reconnect: 'Reconnect',
      request: 'Request',
      notCompatible: 'Not compatible',
      temporaryDisabled: 'Temporarily unavailable',
    },
    synced: 'Synced',
    reconnect: 'This tracker needs to be reconnected',
    trackerProviders: {
      FITBIT: 'Fitbit',
      SAMSUNG: 'Samsung Health',
      GOOGLE: 'Google Fit',
      APPLE: 'Apple Health',
      GARMIN: 'Garmin',
      STRAVA: 'Strava',
      WITHINGS: 'Withings',
    },
    modal: {
      FITBIT: trackerIntro.fitbit,
      GOOGLE: trackerIntro.google,
      APPLE: trackerIntro.apple,
      STRAVA: trackerIntro.strava,
      GARMIN: trackerIntro.garmin,
      // The second part is the link.
      trackerDisclaimer: [
        'When you connect a tracker, it shares your activity data with us. To learn how we protect it, read our ',
        'privacy policy',
      ],
    },
    connectionResolution: {
      success: {
        title: 'Tracker connected',
        body: {
          default: 'Your activity will show up in the app soon.',
        },
      },
      error: {
        title: 'We couldn’t connect your tracker',
        body: {
          default: 'Please try again. If it still doesn’t work, contact our support team.',
          NotAuthorized: 'We didn’t get permission to read your activity. Please try again and allow access.',
          forbidden:
            'This tracker may already be connected to another account. Please contact our support team if you need help.',
        },
      },
      request: {
        title: 'Thanks for letting us know!',
        body: 'This tracker isn’t available yet. Your request helps us choose which ones to add next.',
      },
    },
    error: {
      connect: 'We couldn’t connect your tracker. Please try again.',
      authorize: 'We didn’t get permission to read your activity. Please try again.',
      disconnect: 'Something went wrong. Please try again or contact support',
      forbidden:
        'This tracker may already be connected to another account. Please contact our support team if you need help.',
    },
    errorTitle: 'We couldn’t connect your tracker',
    trackers_legacy: {
      fitbit: 'Fitbit',
      samsung_health: 'Samsung Health',
      google_fit: 'Google Fit',
      apple_healthkit: 'Apple Health',
      garmin: 'Garmin',
      strava: 'Strava',
      withings: 'Withings',
    },
    modal_legacy: {
      fitbit: trackerIntro.fitbit,
      google_fit: trackerIntro.google,
      apple_healthkit: trackerIntro.apple,
      strava: trackerIntro.strava,
      garmin: trackerIntro.garmin,
    },
    trackerConnect_legacy: {
      successTitle: 'Tracker connected',
      trackerMessages: {
        fitbit: 'Sync your device with the Fitbit app to see your activity here.',
        google_fit: 'Your activity from Google Fit will show up here soon.',
        apple_healthkit: 'Your activity from Apple Health will show up here soon.',
        strava: 'Your next Strava activities will show up here.',
        garmin: 'Sync your device with the Garmin Connect app to see your activity here.',
      },
    },
    requestTrackerNotification: {
      title: 'Thanks for letting us know!',
      copy: 'This tracker isn’t available yet. Your request helps us choose which ones to add next.',
    },
  },
  ActiveMinutes: {
    weeklyProgress: {
      title: 'Keep moving!',
      subheading: 'Aim to achieve {{activeMin}} minutes of activity this week',
      achieved: {
        title: 'Awesome effort!',
        subheading: "You've achieved {{activeMin}} minutes of activity this week",
      },
      minutesThisWeek: 'minutes this week',
      explore: 'Explore',
    },
    menu: {
      trackerSettings: 'Tracker settings',
      changeTarget: 'Change target',
      faq: 'FAQs',
      cancel: 'Cancel',
    },
    retry: {
      title: 'Oops, something went wrong',
      copy: 'Please try again.',
      cta: 'Retry',
    },
    dailyProgress: {
      dailyBreakdown: {
        title: '{{count}} active minute',
        title_plural: '{{count}} active minutes',
        title_other: '{{count}} active minutes',
      },
      goal: 'Aim for {{dailyGoal}} minutes of moderate activity per day, around 5 times a week',
    },
    activitySync: {
      lastSyncedAt: 'Last activity synced {{timeAgo}}',
      noData: 'No activity synced this week',
    },
    trackerSyncedAt: 'Synced {{timeAgo}} ago',
    trackerBanner: {
      noneConnected: {
        title: 'Connect your fitness trackers',
        copy: 'To see your activity minutes and participate in challenges, make sure that all your fitness trackers are connected and up-to-date.',
      },
      trackerBroken: {
        title: 'Your tracker needs repairing',
        copy: 'It looks like one of your trackers is not syncing correctly and needs to be reconnected.',
      },
      noData: {
        title: 'It looks like you have no data',
        copy: 'Is this correct? Make sure you’ve synced your device with its own app, otherwise your data won’t appear in the app. If you’re still having issues please contact our support team.',
      },
      syncing: {
        copy: 'Syncing your data. Check back soon.',
      },
    },
    changeTarget: {
      title: 'Change target',
      valueLabel: 'minutes per week',
      valueFormat: '{{hours}} hrs {{minutes}} min',
      sliderValues: '{{value}} min',
      bannerMarkdown:
        'Additional health benefits are associated with __300 minutes or more__ of moderate-intensity physical activity per week.',
      updateErrorAlert: {
        title: 'Target could not be saved',
        subtitle: 'Please try again.',
      },
    },
    promptNewTarget: {
      title: {
        increase: 'You’re doing great 👍',
        decrease: 'Too challenging? 😰',
      },
      copy: {
        increase: 'Why not aim for {{newTarget}} minutes per week?',
        decrease: 'Why not aim for {{newTarget}} minutes per week?',
      },
      accept: 'Accept new target',
      decline: 'Keep current target',
      updated: {
        title: 'Target Updated',
        copy: 'Aim for {{dailyGoal}} minutes of moderate activity per day, around 5 times a week to achieve your new target.',
      },
    },
    faq: {
      header: 'Keep Moving FAQs',
      content: [
        {
          header: 'What do I need to do?',
          markdown:
            'Move in any way that you enjoy! The World Health Organization recommends that adults do one of these every week:\n\n**150 to 300 minutes** of moderate activity, such as brisk walking, or **75 to 150 minutes** of vigorous activity, such as running. You can also mix the two.\n\nIf you’re pregnant, have recently given birth or have a heart condition, please talk to a health professional before you become more active.',
        },
        {
          header: 'How much should I do each day?',
          markdown:
            'About **30 minutes a day, 5 days a week**, adds up to 150 minutes. You can split them into shorter sessions.\n\nIf that’s too much right now, start small. Every minute is good for you.',
        },
        {
          header: 'What happens when I hit this week’s target?',
          markdown:
            'We celebrate with you! You can keep adding minutes until Sunday, and a **new week starts on Monday**.\n\nFrom time to time, we may suggest a new target. You choose whether to accept it.',
        },
        {
          header: 'Which activities count?',
          markdown:
            'Any activity that gets your heart beating faster and that your tracker records, such as **brisk walking, running, cycling or swimming**.\n\nA good sign of moderate activity: you can still talk, but you can’t sing.',
        },
        {
          header: 'How does it work?',
          markdown:
            'Connect **one or more fitness trackers**, and your active minutes are added up here.\n\nTo connect a tracker, open the menu at the top of your weekly minutes and choose **Tracker settings**. You can also go to your account and choose **Fitness Trackers**.',
        },
        {
          header: 'Why can’t I see my latest activity?',
          markdown:
            'Your tracker sends your activity to its own app first, and then to us. How long this takes depends on the tracker:\n\n- **Fitbit and Garmin**: shortly after your device has synced with its own app\n- **Strava**: shortly after you save an activity\n- **Apple Health and Google Fit**: it can take a few hours\n\nIf your activity still isn’t here after **24 hours**, please contact our support team.',
        },
      ],
    },
  },
  RecentActiveHistoryScreen: {
    title: 'Explore',
    subtitles: {
      thisWeek: 'This Week',
      past: 'Last 3 Weeks',
    },
    min: 'min',
    activity: {
      steps: 'Walk / Run',
      running: 'Run',
      cycling: 'Ride',
      wheelchair: 'Wheelchair',
      swimming: 'Swimming',
      yoga: 'Yoga',
      other: 'Other',
    },
    emptyStates: {
      noActivitiesForWeek: 'There is no data for this week',
      noPastWeeks: {
        title: 'Nothing to show yet',
        copy: 'Keep active and check back next week!',
      },
    },
    seeMoreButton: 'View All',
    whoBanner: {
      copy: 'The World Health Organisation recommends at least 150 min of moderate aerobic activity per week to stay healthy. Walk, run, cycle, dance... whatever makes you happy.',
      cta: 'Find out more',
    },
    retry: {
      title: 'Oops, something went wrong',
      copy: 'Please try again.',
      cta: 'Retry',
    },
  },
  SeeMoreActiveHistoryScreen: {
    title: 'All Weeks',
    limitation: "We're currently only able to show up to 12 weeks.",
  },
} as const;
