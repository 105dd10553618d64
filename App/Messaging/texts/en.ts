/** The conversation with the care team: its posts, attachments, address cards and care plans. */
export const en = {
  EpisodeComponent: {
    newChat: 'New Chat',
    you: 'You',
  },
  ConversationScreen: {
    loading: 'Loading...',
    genericError: 'Something went wrong. Please try again or contact support.',
    missingData: {
      title: 'Oops! Failed to load additional resources',
      text: 'Press to retry or contact support',
    },
    estimatedTime: {
      title: '{{count}} person ahead of you',
      title_plural: '{{count}} people ahead of you',
      title_other: '{{count}} people ahead of you',
      numberOfOtherPeople:
        'Our care team has {{count}} other person ahead of you in need of their help. They will be with you soon.',
      numberOfOtherPeople_plural:
        'Our care team have {{count}} other people ahead of you in need of their help. They will be with you soon.',
      numberOfOtherPeople_other:
        'Our care team have {{count}} other people ahead of you in need of their help. They will be with you soon.',
    },
    assignee: {
      userAssigned: '<0>{{name}}</0> is assigned to this chat',
    },
    receipt: {
      read: 'Read',
      delivered: 'Delivered',
    },
    errorSending: 'Not sent. Long press to retry or cancel.',
    failedRetryError: {
      title: 'Network error',
      body: 'Please check your connection or contact {{supportEmail}}.',
      primaryAction: 'Okay',
    },
    actionSheets: {
      copy: 'Copy',
      cancel: 'Cancel',
      call: 'Call',
      text: 'Text',
      retry: 'Retry',
    },
    videoConsultation: 'Video Consultation',
    callStarted: 'Call started at {{time}}',
    carePlan: 'Care Plan',
    snippets: {
      attachment: 'Attachment',
    },
    file: '{{extension}} file',
    restricted: {
      main: 'Message blocked',
      subText: 'File type is restricted',
    },
    charge: {
      body: 'Payment Request',
      button: 'Pay {{amount}} CAD',
    },
    links: {
      viewResource: 'View resources',
    },
    locationType: {
      home: 'Home Address',
    },
    multiSubPrompt: {
      response: 'Q{{index}}: {{question}}\nA: {{response}}',
    },
  },
  ImagePicker: {
    actionSheet: {
      title: 'Select a source',
      camera: 'Camera',
      gallery: 'Gallery',
      files: 'Files',
      cancel: 'Cancel',
    },
    errorAlert: {
      title: 'Image Error',
      body: "Please check the app's permissions and try again.",
      ok: 'Ok',
    },
  },
  AddressSearchCard: {
    noResults: 'No results',
    error: 'Oops, something went wrong!',
    confirm: 'Submit',
  },
  HandoffModal: {
    title: 'We’re connecting you with the care team',
    body: 'A care team member will continue this chat with you.',
    cta: 'Okay',
  },
  CarePlanList: {
    isReady: 'Your care plan is ready',
    from: 'Care Plan from {{practitionerName}}',
  },
  CarePlanScreen: {
    carePlan: {
      title: 'Care Plan',
      concern: 'Main concern',
      recommendations: 'Recommendations',
      footer: 'Got additional questions about this health concern?',
      footerCta: 'Open Consult',
    },
    emptyPractitioner: {
      name: 'Care Team Member',
      mainSpecialization: 'Care Team',
    },
  },
} as const;
