import type { common as en } from '../en/common';
import type { Texts } from '../texts';

/** Names, alerts, short labels and notices that many screens share. */
export const common: Texts<typeof en> = {
  ProductName: 'Tessarin',
  Locale: 'fr',
  DateFormat: 'YYYY-MM-DD',
  share: 'Partager',
  copyLink: 'Copier le lien',
  Regions: {
    CA: 'Canada 🇨🇦',
    EU: 'Europe 🇪🇺',
    US: 'États-Unis 🇺🇸',
    other: 'Autre',
    cancel: 'Annuler',
  },
  AdminAreas: {
    CA: {
      QC: 'Québec',
      ON: 'Ontario',
      NS: 'Nouvelle-Écosse',
      NB: 'Nouveau-Brunswick',
      MB: 'Manitoba',
      BC: 'Colombie-Britannique',
      PE: 'Île-du-Prince-Édouard',
      SK: 'Saskatchewan',
      AB: 'Alberta',
      NL: 'Terre-Neuve-et-Labrador',
      YT: 'Yukon',
      NU: 'Nunavut',
      NT: 'Territoires du Nord-Ouest',
    },
    DE: {
      BW: 'Baden-Württemberg',
      BY: 'Bayern',
      BE: 'Berlin',
      BB: 'Brandenburg',
      HB: 'Bremen',
      HH: 'Hamburg',
      HE: 'Hessen',
      MV: 'Mecklenburg-Vorpommern',
      NI: 'Niedersachsen',
      NW: 'Nordrhein-Westfalen',
      RP: 'Rheinland-Pfalz',
      SL: 'Saarland',
      SN: 'Sachsen',
      ST: 'Sachsen-Anhalt',
      SH: 'Schleswig-Holstein',
      TH: 'Thüringen',
    },
  },
  AdminAreaTypes: {
    province: 'province',
    province_plural: 'provinces',
    state: 'État',
    state_plural: 'États',
    canton: 'canton',
    canton_plural: 'cantons',
  },
  Common: {
    and: 'et',
    clinic: 'Wrenna',
    careTeam: 'Équipe de soin',
    contactSupport: 'Contacter le soutien',
    contactUs: 'Contactez-nous',
    somethingWrong: 'Vous pensez qu’il y a une erreur? ',
    error: {
      generic: 'Quelque chose a mal tourné. Veuillez réessayer ou contacter notre équipe de soutien',
      emailUpdate: {
        generic: 'Quelque chose a mal tourné',
        conflict: 'Ce courriel est déjà utilisé par un autre compte',
        inUse: 'Veuillez entrer une adresse courriel différente de votre adresse actuelle',
        invalid: 'Veuillez entrer une adresse courriel valide',
        tooManyRequests: 'Trop de tentatives, veuillez réessayer plus tard',
        spamBlock: 'Le courriel de vérification a été envoyé trop de fois, veuillez contacter notre équipe de soutien',
      },
    },
    signInErrors: {
      blocked:
        'Votre navigateur a bloqué la fenêtre de connexion. Veuillez autoriser les fenêtres contextuelles pour cette page et réessayer',
      secondFactor:
        'La deuxième étape de connexion n’a pas été configurée et votre session a pris fin. Veuillez vous connecter pour réessayer',
    },
    signupErrors: {
      generic: 'Quelque chose a mal tourné. Veuillez réessayer ou contacter notre équipe de soutien',
      networkError: 'Veuillez vérifier votre connexion internet et réessayer',
      userExists: 'Vous avez déjà un compte, veuillez vous connecter',
      emailMatchingOtherUser: 'Un compte avec ce courriel existe déjà',
      invalidEmail: 'Veuillez entrer une adresse courriel valide',
      invalidPassword:
        'Votre mot de passe doit comporter au moins 12 caractères, pas plus de 2 caractères identiques un après l’autre et 3 des 4 types de caractères suivants : une lettre minuscule, une lettre majuscule, un chiffre et un caractère spécial (tel que !@#$%^&*)',
      weakPassword: 'Le mot de passe est trop courant',
      userInfoPassword: 'Le mot de passe ne doit contenir aucune partie de votre courriel',
      tooManyAttempts: 'Trop de tentatives de création de compte, veuillez réessayer plus tard',
      confirmPassword: 'Veuillez confirmer votre mot de passe',
      passwordsDontMatch: 'Les mots de passe ne correspondent pas',
    },
    inactiveCoverage: {
      singleBrand: "Votre couverture n'est plus active",
      multiBrand: 'Votre couverture a été déplacée',
    },
    forcedSessionInactivity: {
      alertTitle: 'Votre session a expiré',
      alertDescription: 'Votre organisation exige une déconnexion automatique après 3 heures d’inactivité.',
    },
    formNavBar: { done: 'Terminer' },
    copiedToClipboard: 'Copié dans le presse-papiers',
    minutes: 'min',
    showMore: 'Voir plus',
    showLess: 'Voir moins',
    accept: "D'accord",
  },
  Navigation: {
    today: 'Aujourd’hui',
    cancel: 'Annuler',
    next: 'Continuer',
    offlineWarning: 'Vous êtes hors ligne, vérifiez votre connexion internet',
  },
  ConversationScreen: { unreadMessages: 'Messages non lus' },
  error: {
    generic: 'Quelque chose ne fonctionne pas. Veuillez réessayer.',
    internet: 'Veuillez vérifier votre connexion internet et réessayer.',
    page: 'Impossible d’ouvrir cette page. Elle n’existe peut-être plus.',
    alert: {
      title: 'Erreur',
      cancel: 'Annuler',
      tryAgain: 'Réessayer',
      ok: 'Ok',
      invite: {
        generic: 'Impossible d’inviter {{email}}. Veuillez réessayer plus tard ou contacter notre équipe de soutien.',
        noActiveContract:
          'Impossible d’inviter des personnes dans votre famille. Aucun régime ne vous couvre en ce moment.',
        noFamilyFeature:
          'Impossible d’inviter des personnes dans votre famille. La couverture familiale n’est pas incluse dans votre régime. Veuillez contacter votre gestionnaire de régime.',
        alreadInFamily: 'Impossible d’inviter {{email}}. Cette personne fait déjà partie d’une autre famille.',
        alreadOnContract: 'Impossible d’inviter {{email}}. Cette personne a déjà une couverture.',
        notGuardian:
          'Impossible d’inviter des personnes dans votre famille. Seuls les parents ou tuteurs peuvent inviter de nouveaux membres de la famille.',
      },
      removeAdult: {
        generic:
          'Impossible d’annuler l’invitation. Veuillez réessayer plus tard ou contacter notre équipe de soutien.',
        registeredUser: 'Impossible d’annuler l’invitation de {{email}}. Cette personne est déjà membre.',
        notGuardian: 'Impossible d’annuler l’invitation. Seuls les parents ou tuteurs peuvent annuler des invitations.',
      },
      createChild: {
        generic: 'Impossible d’ajouter l’enfant. Veuillez réessayer plus tard ou contacter notre équipe de soutien.',
        noActiveContract: 'Impossible d’ajouter l’enfant. Aucun régime ne vous couvre en ce moment.',
        noFamilyFeature:
          'Impossible d’ajouter l’enfant. La couverture familiale n’est pas incluse dans votre régime. Veuillez contacter votre gestionnaire de régime.',
        notGuardian: 'Impossible d’ajouter l’enfant. Seuls les parents ou tuteurs peuvent ajouter des enfants.',
      },
      editChild: {
        generic:
          'Impossible de modifier les renseignements de l’enfant. Veuillez réessayer plus tard ou contacter notre équipe de soutien.',
        notGuardian:
          'Impossible de modifier les renseignements de l’enfant. Seuls les parents ou tuteurs peuvent modifier ces renseignements.',
      },
      addCreditCardSaga: 'Impossible d’ajouter la carte de crédit.',
    },
  },
  Deeplinks: {
    error: {
      title: 'Oups!',
      invalidLink: 'Lien non valide.',
      notEligible: 'Vous n’avez pas accès à ce lien.',
      unauthorized:
        'Veuillez vous connecter à votre compte {{productName}} pour continuer. Vous pourrez ensuite cliquer de nouveau sur le lien.',
      incompleteProfile: 'Veuillez compléter votre profil pour utiliser ce lien.',
    },
  },
  CannotOpenEmail: {
    title: 'Oops!',
    body: "Désolé, vous n'avez pas encore configuré l'email sur cet appareil.",
    ok: 'OK',
  },
  CannotOpenUrl: {
    title: 'Oups!',
    body: 'Quelque chose ne fonctionne pas. Veuillez réessayer.',
    ok: 'OK',
  },
  CannotAddToCalendar: {
    title: 'Oups!',
    body: 'Quelque chose ne fonctionne pas. Veuillez réessayer.',
    ok: 'OK',
  },
  forcedUpdate: {
    title: 'Mise à jour requise',
    body: 'Veuillez installer la dernière version de l’application pour continuer.',
    cta: 'Mettre à jour',
  },
  LoadingScreen: {
    title: 'Chargement en cours...',
  },
  CodePush: {
    title: 'Mise à jour disponible',
    body: 'Une nouvelle version de {{productName}} est prête. Voulez-vous l’installer maintenant?',
    install: 'Installer',
    later: 'Plus tard',
  },
  SystemPopup: {
    title: 'Oups!',
    body: 'Quelque chose ne fonctionne pas. Veuillez réessayer.',
    ok: 'OK',
  },
  Cobranding: {
    broughtBy: 'Vous est offert par',
  },
  TessarinBranding: {
    poweredBy: 'Propulsé par',
  },
  AppLock: {
    promptMessage: 'Déverrouiller Tessarin',
    cancelMessage: 'Annuler',
  },
  NotificationChannels: {
    text: 'Messages',
    video: 'Appels vidéo',
    habit: 'Habitudes',
  },
  Toast: {
    dismiss: 'Ignorer',
  },
  AccessibilityIcons: {
    back: 'Retour',
    close: 'Quitter',
    clear: 'Effacer',
    progress: 'Progression',
    share: 'Partager',
    previous: 'Précédent',
    next: 'Suivant',
    time: 'Heure',
    wellbeingIndex: 'Votre évaluation de bien-être',
    chat: {
      send: 'Envoyer',
      attachFile: 'Joindre un fichier',
      remove: 'Retirer',
      messages: 'Messages',
    },
    habits: {
      progress: 'Voir la progression totale',
      edit: 'Modifier l’habitude',
    },
  },
  Timing: {
    hoursAndMinutes: '{{hours}} h {{minutes}} min',
    hours: '{{hours}} h',
    minutes: '{{minutes}} min',
  },
  // Only testers see this list, so it is in English.
  ScheduledLocalNotificationListScreen: {
    title: 'Local notifications',
    total: 'Total',
    listEmpty: 'No scheduled notifications',
    notDefined: 'Not defined',
    id: 'Id',
    dateUTC: 'Date UTC',
    dateLocale: 'Date Locale',
    dateInvalid: 'Date invalid',
    repeatInterval: 'Repeat Interval',
    notification: 'Notification',
    soundName: 'Sound Name',
    number: 'Number',
    data: 'Data',
    cancelNotification: 'Cancel',
    cancelNotificationAlert: 'Cancel notification ?',
    cancelAllNotificationsAlert: 'Cancel all notifications ?',
    cancel: 'Cancel',
    confirm: 'Confirm',
  },
  InactiveWarningScreen: {
    title: 'Êtes-vous toujours là?',
    body: 'Votre session prendra bientôt fin en raison de votre inactivité.',
    cta: 'Je suis toujours là',
  },
  QRCodeAppModal: {
    title: 'Télécharger notre application mobile',
    subtitle: 'Scannez pour télécharger notre application mobile sur iOS ou Android',
  },
  HelpScreen: {
    title: 'Aide',
  },
  AccountScreen: {
    title: 'Compte',
    profile: 'Profil',
    family: 'Famille',
    trackers: 'Moniteurs d’entraînement',
    payment: 'Paiement',
    notifications: 'Notifications',
    security: 'Sécurité',
    benefits: 'Avantages',
    legal: 'Info et légal',
    rating: 'Évaluer l’application',
    signOut: 'Se déconnecter',
  },
};
