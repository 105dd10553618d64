import type { intake as en } from '../en/intake';
import type { Texts } from '../texts';

/** The guided intake: its answer forms, the ways to leave it, and the body-part and image pickers. */
export const intake: Texts<typeof en> = {
  Intake: {
    alert: {
      title: 'Voulez-vous vraiment quitter?',
      description:
        'Si vous quittez, votre progrès sera enregistré.\n\nPour reprendre plus tard, allez dans votre boîte de réception et appuyez sur “Nouvelle conversation”.',
      exit: 'Oui, je veux quitter',
      continue: 'Non, continuer le triage',
    },
    cancelChatModal: {
      title: 'Voulez-vous vraiment quitter le chat?',
      subtitle: 'Quitter le chat',
      cta: 'Enregistrer le chat',
      cancel: 'Annuler le chat',
    },
    confirmCancelChatModal: {
      title: 'Si vous annulez, vous perdrez tout le progrès de votre chat',
      subtitle: 'Quitter le chat',
      cta: 'Retour',
      cancel: 'Annuler le chat',
    },
    toast: {
      success: 'Votre chat a été annulé',
      error: "Erreur lors de l'annulation du chat",
    },
  },
  IntakeComponent: {
    next: 'Continuer',
    reset: 'Réinitialiser',
    upload: 'Téléverser',
    messageError: 'Message non envoyé.',
    resendMessage: 'Appuyez pour réessayer.',
    replyPanelInline: {
      ctaTitle: 'Donnez votre réponse',
      ctaDescription: 'Appuyez pour continuer',
    },
  },
  AddressSearch: {
    selectAddress: 'Sélectionner',
    unselectAddress: 'Désélectionner',
    confirm: 'Soumettre',
    error: {
      title: "Oups, quelque chose s'est mal passé !",
      openInfo: 'Ouvrir',
      info: {
        title: 'Info',
      },
    },
  },
  BodyPart: {
    title: 'Sélectionnez la ou les zones touchées',
    screen: {
      title: 'Appuyez pour choisir',
    },
    hint: {
      title: 'Sélectionnez la ou les zones touchées',
    },
    actions: {
      yes: 'Oui',
      no: 'Non',
      reset: 'Réinitialiser',
      submit: 'Soumettre',
    },
  },
  ImageMap: {
    hint: {
      descriptionSelectionLimit: "Vous pouvez faire jusqu'à {{maxSelectionCount}} sélections.",
      descriptionNoSelectionLimit: 'Faites autant de sélections que vous le voulez.',
      description:
        'Appuyez pour sélectionner, et appuyez à nouveau pour désélectionner. Vous pouvez aussi pincer pour zoomer.',
    },
    notice: {
      maxReached: {
        title: 'Vous ne pouvez pas dépasser {{maxSelectionCount}} sélections.',
      },
    },
    zoomPopup: 'Pincez pour zoomer',
  },
};
