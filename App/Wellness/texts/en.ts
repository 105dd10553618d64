/** Texts of the well-being score, its assessment and recommendations, and of the library. */
export const en = {
  WellBeingIndexScreen: {
    title: 'Well-Being Score',
    wellBeingEmptyCardTitle: 'Check in with yourself and track your progress',
    wellBeingEmptyCardDesc:
      'Let’s see how you’re doing!\n\nOur 5 question well-being assessment is based on questions developed and validated by the World Health Organization. It’s perfect for quickly seeing how you’re doing.\n\nGet your Well-being Score and recommended next steps from our virtual well-being coach.',
    wellBeingCardGetScoreCta: 'Get your score',
    wellBeingCardCheckinCta: 'Check in',
    takeAssessmentError: 'An error occured',
    intakeExitAlert: {
      title: 'Your progress will be lost',
      description: 'If you exit, your progress will not be saved. The assessment is only 5 questions.',
      continue: 'Continue assessment',
      exit: 'I want to exit',
    },
    recommendationGroup: {
      title: {
        progress: 'Your Well-Being\nScore is {{score}}',
        compare: 'How does your\nscore compare?',
        focus: 'Try focusing on\nyour {{domain}}',
        default: 'Be ready for the\nnext challenge',
      },
    },
    recommendationAuthor: 'Wrenna, well-being coach',
    wellBeingReport: {
      today: 'Today',
      populationAverage: 'Population average ({{population}})',
    },
    charts: {
      history: 'Your scores over the last six months',
      domains: 'The areas of your life',
    },
    domains: {
      mood: 'Mood',
      stress: 'Stress',
      move: 'Activeness',
      sleep: 'Sleep',
      interest: 'Purpose',
      default: 'Overall',
    },
    scores: {
      LOW: 'Poor',
      MID: 'Good',
      HIGH: 'Very good',
    },
  },
  WellnessCenter: {
    tabTitle: 'Wellness',
    minute: 'min',
    library: {
      video: 'Video',
      audio: 'Audio',
      categories: {
        training: 'Training',
        mindfulness: 'Mindfulness',
        nutrition: 'Nutrition',
      },
      filters: {
        title: 'Filters',
        cancel: 'Cancel',
        clear: 'Clear',
        content: {
          title: 'Content type',
          options: {
            videos: 'Videos',
            articles: 'Articles',
            audio: 'Audio',
          },
        },
        difficulty: {
          title: 'Difficulty',
          options: {
            beginner: 'Beginner',
            intermediate: 'Intermediate',
            advanced: 'Advanced',
          },
        },
        length: {
          title: 'Length',
          minutes: 'minutes',
          from: 'From',
          to: 'To',
        },
        language: {
          title: 'Language',
          options: {
            en: 'English',
            fr: 'French',
          },
        },
        showAll: 'Show all',
        showItem: 'Show 1 item',
        showItems: 'Show {{count}} items',
        noItems: 'No items found',
        langSettings: 'Language settings',
        save: 'Save',
      },
    },
  },
} as const;
