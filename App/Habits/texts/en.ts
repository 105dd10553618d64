/** Daily habits on the Today tab, the habit catalogue and the page of one habit. */
export const en = {
  Habits: {
    title: 'Daily Habits',
    add: 'Add',
    noHabits: {
      copy: 'Build better everyday habits',
      cta: 'Add Habits',
      pastDayTitle: 'No habits were added on this day',
      pastDayCopy: 'Habits can only be tracked after the date they are added.',
    },
    guidance: {
      morning: 'Now that you have a habit in the morning, we recommend adding one in the evening!',
      evening: 'Now that you have a habit in the evening, we recommend adding one in the morning!',
      tooMany:
        'Three habits at a time is a good amount to do! We recommend you focus on these first before adding any more.',
    },
    habit: {
      cta: 'done today',
      ctaPastDay: 'done {{date}}',
      thirdTime: '3[[rd]] this week!',
      retry: 'Something went wrong. Please try again.',
      // Named after the state of the help area, so each text offers the opposite state.
      openCupboard: 'Hide habit help',
      closedCupboard: 'Show habit help',
      cupboardError: 'Something went wrong. Please try again in a few minutes.',
    },
    progress: {
      title: 'Your Progress',
      doneCaption: 'time done',
      doneCaption_plural: 'times done',
      doneCaption_other: 'times done',
      longestStreak: 'longest daily streak',
      doneWeeks: 'week',
      doneWeeks_plural: 'weeks',
      doneWeeks_other: 'weeks',
      doneWeeksFAQ:
        'Aim to repeat each habit 3 times or more every week to get a 🔥 and increase your chances of turning it into an automated behaviour.',
    },
    setupHabit: {
      title: 'Setup Habit',
    },
    updateOrRemovePrompt: {
      title: 'Plan when you’ll do it',
      banner:
        "Studies show, a habit has a [[30% higher chance]] of sticking if you attach it to a time or a habit that's already built!",
      otherPromptOption: 'other',
      error: 'Something went wrong. Please try again.',
    },
    updateCustomPrompt: {
      title: 'Plan when you’ll do it',
      customMessageInputPlaceholder: 'What works best for you?',
      save: 'save',
      viewOptions: 'view options',
    },
    editHabit: {
      title: 'Edit habit',
      goToHabit: 'Why is it important?',
      noPrompt: 'Select a time/place',
      noReminders: 'Set a reminder',
      reminders: '{{weekdaysShort}} at {{reminderTime}}',
      weekdaysShort: {
        1: 'Mon',
        2: 'Tue',
        3: 'Wed',
        4: 'Thu',
        5: 'Fri',
        6: 'Sat',
        7: 'Sun',
      },
    },
    removeHabit: {
      cta: 'Remove Habit',
      copy: 'Any past data will not be deleted.',
      error: 'Something went wrong. Please try again.',
    },
    editReminder: {
      title: 'Reminder Notifications',
      addTitle: 'Set a reminder',
      enableToggleLabel: 'Enable reminder',
      weekDayPickerLabel: 'For which days of the week?',
      timePickerLabel: 'What time?',
      save: 'Save',
      error: 'Something went wrong. Please try again.',
    },
    notification: {
      title: 'Reminder',
      defaultInstruction: 'Keep your promise today and mark it ✅',
    },
    habitDrawer: {
      subtitle: 'Consider adding one of these habits to your Daily Habits plan:',
    },
    // For screen readers: what others see as rings, marks and flames.
    spoken: {
      strip: 'Days of this week and last week',
      share: '{{percentage}}% done',
      done: '{{day}}, done',
      notDone: '{{day}}, not done',
      toCome: '{{day}}, still to come',
      onFire: 'three times or more this week',
      timesThisWeek: 'Done {{count}} time this week',
      timesThisWeek_plural: 'Done {{count}} times this week',
      timesInWeek: 'Done {{count}} time in the week of {{day}}',
      timesInWeek_plural: 'Done {{count}} times in the week of {{day}}',
      firstTime: 'Well done! {{habit}}: done for the first time.',
      thirdTime: 'Well done! {{habit}}: done three times this week.',
    },
  },
  ExploreHabitsScreen: {
    title: 'Habits',
    habitState: {
      ongoing: "You're currently tracking this",
      completed: "You've done this before",
    },
  },
  HabitDetailScreen: {
    addHabitCta: 'Track habit',
    editHabitCta: 'Edit habit',
    retryHabitCta: 'Something went wrong. Please try again.',
    expertCaption: 'This habit is created and fact checked by:',
  },
} as const;
