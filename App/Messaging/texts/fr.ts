import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** The conversation with the care team: its posts, attachments, address cards and care plans. */
export const fr: Texts<typeof en> = {
  EpisodeComponent: {
    newChat: 'Nouvelle conversation',
    you: 'Vous',
  },
  ConversationScreen: {
    loading: 'Chargement en cours...',
    genericError: 'Quelque chose a mal tourné. Veuillez réessayer ou contacter le support.',
    missingData: {
      title: 'Oops! Échec du chargement des ressources supplémentaires',
      text: "Appuyez pour réessayer ou contacter l'assistance",
    },
    estimatedTime: {
      title: '{{count}} autre personne devant vous',
      title_plural: '{{count}} autres personnes devant vous',
      title_other: '{{count}} autres personnes devant vous',
      numberOfOtherPeople:
        "Il y a {{count}} autre personne devant vous nécessitant l'aide de notre équipe de soins. Il sera avec vous bientôt.",
      numberOfOtherPeople_plural:
        "Il y a {{count}} autres personnes devant vous nécessitant l'aide de notre équipe de soins. Ils seront avec vous bientôt.",
      numberOfOtherPeople_other:
        "Il y a {{count}} autres personnes devant vous nécessitant l'aide de notre équipe de soins. Ils seront avec vous bientôt.",
    },
    assignee: {
      userAssigned: '<0>{{name}}</0> est affecté à ce chat',
    },
    receipt: {
      read: 'Lu',
      delivered: 'Envoyé',
    },
    errorSending: "Échec d'envoi. Appuyez et maintenez pour réessayer ou annuler.",
    failedRetryError: {
      title: 'Erreur réseau',
      body: 'Veuillez vérifier votre connexion ou contacter {{supportEmail}}.',
      primaryAction: "D'accord",
    },
    actionSheets: {
      copy: 'Copier',
      cancel: 'Annuler',
      call: 'Appeler',
      text: 'Texter',
      retry: 'Réessayer',
    },
    videoConsultation: 'Consultation Vidéo',
    callStarted: 'Appel debuté à {{time}}',
    carePlan: 'Plan de soins',
    snippets: {
      attachment: 'Pièce jointe',
    },
    file: 'fichier {{extension}}',
    restricted: {
      main: 'Message bloqué',
      subText: 'Le type de fichier est restreint',
    },
    charge: {
      body: 'Demande de paiement',
      button: 'Payer {{amount}} CAD',
    },
    links: {
      viewResource: 'Afficher les ressources',
    },
    locationType: {
      home: 'Domicile',
    },
    multiSubPrompt: {
      response: 'Q{{index}}: {{question}}\nR: {{response}}',
    },
  },
  ImagePicker: {
    actionSheet: {
      title: 'Sélectionner une source',
      camera: 'Caméra',
      gallery: 'Galerie',
      files: 'Fichiers',
      cancel: 'Annuler',
    },
    errorAlert: {
      title: "Erreur d'image",
      body: "Vérifiez les permissions de l'application et réessayez.",
      ok: 'Ok',
    },
  },
  AddressSearchCard: {
    noResults: 'Aucun résultat',
    error: "Oups, quelque chose s'est mal passé !",
    confirm: 'Soumettre',
  },
  HandoffModal: {
    title: 'Nous vous mettons en contact avec l’équipe de soins',
    body: 'Un membre de l’équipe de soins poursuivra cette discussion avec vous.',
    cta: "D'accord",
  },
  CarePlanList: {
    isReady: 'Votre plan de soins est disponible',
    from: 'Plan de soins de {{practitionerName}}',
  },
  CarePlanScreen: {
    carePlan: {
      title: 'Plan de soins',
      concern: 'Problème Principal',
      recommendations: 'Recommandations',
      footer: 'Vous avez d’autres questions sur ce problème de santé?',
      footerCta: 'Ouvrir la consultation',
    },
    emptyPractitioner: {
      name: 'Membre de l’équipe de soins',
      mainSpecialization: 'Équipe de soins',
    },
  },
};
