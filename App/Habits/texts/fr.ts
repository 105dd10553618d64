import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** Daily habits on the Today tab, the habit catalogue and the page of one habit. */
export const fr: Texts<typeof en> = {
  Habits: {
    title: 'Habitudes quotidiennes',
    add: 'Ajouter',
    noHabits: {
      copy: 'Adoptez de meilleures habitudes au quotidien',
      cta: 'Ajouter des habitudes',
      pastDayTitle: 'Aucune habitude n’avait été ajoutée ce jour-là',
      pastDayCopy: 'Vous pouvez suivre une habitude seulement à partir de la date où vous l’ajoutez.',
    },
    guidance: {
      morning: 'Maintenant que vous avez une habitude le matin, nous vous recommandons d’en ajouter une le soir!',
      evening: 'Maintenant que vous avez une habitude le soir, nous vous recommandons d’en ajouter une le matin!',
      tooMany:
        'Trois habitudes à la fois, c’est un bon nombre! Nous vous recommandons de vous concentrer sur celles-ci avant d’en ajouter d’autres.',
    },
    habit: {
      cta: 'fait aujourd’hui',
      ctaPastDay: 'fait le {{date}}',
      thirdTime: '3[[e]] cette semaine!',
      retry: 'Quelque chose a mal tourné. Veuillez réessayer.',
      openCupboard: 'Masquer l’aide',
      closedCupboard: 'Afficher l’aide',
      cupboardError: 'Quelque chose a mal tourné. Veuillez réessayer dans quelques minutes.',
    },
    progress: {
      title: 'Vos progrès',
      doneCaption: 'fois réalisée',
      doneCaption_plural: 'fois réalisées',
      doneCaption_other: 'fois réalisées',
      longestStreak: 'plus longue série de jours',
      doneWeeks: 'semaine de suite',
      doneWeeks_plural: 'semaines de suite',
      doneWeeks_other: 'semaines de suite',
      doneWeeksFAQ:
        'Essayez de répéter chaque habitude au moins 3 fois par semaine pour obtenir un 🔥 et augmenter vos chances d’en faire un automatisme.',
    },
    setupHabit: {
      title: 'Configurer l’habitude',
    },
    updateOrRemovePrompt: {
      title: 'Planifiez le bon moment',
      banner:
        'Selon des études, une habitude a [[30\u00a0% plus de chances]] de durer si vous l’associez à un moment précis ou à une habitude déjà acquise!',
      otherPromptOption: 'autre',
      error: 'Quelque chose a mal tourné. Veuillez réessayer.',
    },
    updateCustomPrompt: {
      title: 'Planifiez le bon moment',
      customMessageInputPlaceholder: 'Qu’est-ce qui vous convient?',
      save: 'enregistrer',
      viewOptions: 'voir les options',
    },
    editHabit: {
      title: 'Modifier l’habitude',
      goToHabit: 'Pourquoi est-ce important?',
      noPrompt: 'Choisir un moment ou un lieu',
      noReminders: 'Ajouter un rappel',
      reminders: '{{weekdaysShort}} à {{reminderTime}}',
      weekdaysShort: {
        1: 'lun.',
        2: 'mar.',
        3: 'mer.',
        4: 'jeu.',
        5: 'ven.',
        6: 'sam.',
        7: 'dim.',
      },
    },
    removeHabit: {
      cta: 'Retirer l’habitude',
      copy: 'Vos données passées ne seront pas supprimées.',
      error: 'Quelque chose a mal tourné. Veuillez réessayer.',
    },
    editReminder: {
      title: 'Notifications de rappel',
      addTitle: 'Ajouter un rappel',
      enableToggleLabel: 'Activer le rappel',
      weekDayPickerLabel: 'Quels jours de la semaine?',
      timePickerLabel: 'À quelle heure?',
      save: 'Enregistrer',
      error: 'Quelque chose a mal tourné. Veuillez réessayer.',
    },
    notification: {
      title: 'Rappel',
      defaultInstruction: 'Tenez votre promesse aujourd’hui et cochez-la ✅',
    },
    habitDrawer: {
      subtitle: 'Pensez à ajouter l’une de ces habitudes à votre routine quotidienne\u00a0:',
    },
    spoken: {
      strip: 'Les jours de cette semaine et de la précédente',
      share: 'fait à {{percentage}}\u00a0%',
      done: '{{day}}, fait',
      notDone: '{{day}}, pas fait',
      toCome: '{{day}}, à venir',
      onFire: 'au moins trois fois cette semaine',
      timesThisWeek: 'Fait {{count}} fois cette semaine',
      timesThisWeek_plural: 'Fait {{count}} fois cette semaine',
      timesInWeek: 'Fait {{count}} fois dans la semaine du {{day}}',
      timesInWeek_plural: 'Fait {{count}} fois dans la semaine du {{day}}',
      firstTime: 'Bravo! {{habit}}\u00a0: fait pour la première fois.',
      thirdTime: 'Bravo! {{habit}}\u00a0: fait trois fois cette semaine.',
    },
  },
  ExploreHabitsScreen: {
    title: 'Habitudes',
    habitState: {
      ongoing: 'Vous suivez cette habitude en ce moment',
      completed: 'Vous avez déjà suivi cette habitude',
    },
  },
  HabitDetailScreen: {
    addHabitCta: 'Suivre l’habitude',
    editHabitCta: 'Modifier l’habitude',
    retryHabitCta: 'Quelque chose a mal tourné. Veuillez réessayer.',
    expertCaption: 'Cette habitude a été conçue et vérifiée par\u00a0:',
  },
};
