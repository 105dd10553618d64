import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** The guided intake: its answer forms, the ways to leave it, and the body-part and image pickers. */
export const fr: Texts<typeof en> = {
  Intake: {
    alert: {
      title: 'Voulez-vous vraiment quitter?',
      description:
        'Si vous quittez, vos réponses seront enregistrées.\n\nPour reprendre plus tard, allez dans vos messages et appuyez sur «\u00a0Nouvelle conversation\u00a0».',
      exit: 'Oui, je veux quitter',
      continue: 'Non, je continue',
    },
    cancelChatModal: {
      title: 'Voulez-vous vraiment quitter la discussion?',
      subtitle: 'Quitter la discussion',
      cta: 'Garder et quitter',
      cancel: 'Abandonner la discussion',
    },
    confirmCancelChatModal: {
      title: 'Si vous annulez, vous perdrez toutes vos réponses',
      subtitle: 'Quitter la discussion',
      cta: 'Retour',
      cancel: 'Abandonner la discussion',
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
    answerAgain: 'Veuillez répondre à nouveau.',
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
      descriptionSelectionLimit: 'Vous pouvez faire jusqu’à {{maxSelectionCount}} sélections.',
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
