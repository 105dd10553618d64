/** The guided intake: its answer forms, the ways to leave it, and the body-part and image pickers. */
export const en = {
  Intake: {
    alert: {
      title: 'Are you sure you want to exit?',
      description:
        'If you exit, your progress will be saved.\n\nGo to your Inbox and click on “New Chat” to pick up where you left off later.',
      exit: 'Yes, I want to exit',
      continue: 'No, continue triage',
    },
    cancelChatModal: {
      title: 'Are you sure you want to quit the chat?',
      subtitle: 'Quit the chat',
      cta: 'Save Chat',
      cancel: 'Cancel Chat',
    },
    confirmCancelChatModal: {
      title: 'If you cancel, you will lose all the progress of your chat',
      subtitle: 'Quit the chat',
      cta: 'Go back',
      cancel: 'Cancel Chat',
    },
    toast: {
      success: 'Your chat has been cancelled',
      error: 'Error cancelling chat',
    },
  },
  IntakeComponent: {
    next: 'Next',
    reset: 'Reset',
    upload: 'Upload',
    messageError: 'Message not sent.',
    resendMessage: 'Tap to retry.',
    answerAgain: 'Please answer again.',
    replyPanelInline: {
      ctaTitle: 'Provide your answer',
      ctaDescription: 'Tap to proceed',
    },
  },
  AddressSearch: {
    selectAddress: 'Select',
    unselectAddress: 'Unselect',
    confirm: 'Submit',
    error: {
      title: 'Oops, something went wrong!',
      openInfo: 'Open',
      info: {
        title: 'Info',
      },
    },
  },
  BodyPart: {
    title: 'Select the affected area(s)',
    screen: {
      title: 'Tap to select',
    },
    hint: {
      title: 'Select the affected area(s)',
    },
    actions: {
      yes: 'Yes',
      no: 'No',
      reset: 'Reset',
      submit: 'Submit',
    },
  },
  ImageMap: {
    hint: {
      descriptionSelectionLimit: 'You can make up to {{maxSelectionCount}} selections.',
      descriptionNoSelectionLimit: 'Make any number of selections.',
      description: 'Tap to select, and tap again to unselect. You can also use pinch to zoom.',
    },
    notice: {
      maxReached: {
        title: 'You cannot exceed {{maxSelectionCount}} selections.',
      },
    },
    zoomPopup: 'Pinch to zoom',
  },
} as const;
