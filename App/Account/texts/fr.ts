import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** Texts of the account screens, such as family, payment and security. The profile's are in `Onboarding/texts`. */
export const fr: Texts<typeof en> = {
  PhotoIdScreen: {
    title: "Carte d'assurance",
    body: 'Veuillez téléverser une photo de votre carte d’assurance maladie.',
    bodyChild: 'Veuillez téléverser une photo de la carte d’assurance maladie de votre enfant.',
    initialButton: 'Choisir une photo',
    editButton: 'Reprendre la photo',
    error: {
      title: 'Problème de téléversement',
      body: 'Un problème est survenu lors de l’envoi de la photo. Veuillez réessayer plus tard.',
      ok: 'Ok',
    },
  },
  FamilyScreen: {
    title: 'Famille',
    empty: {
      body: 'Prenez soin de votre famille avec {{productName}}! Nous vous aiderons à garder tout le monde heureux et en santé.',
      buttonA: 'Ajouter un adulte (14+)',
      disclaimerA: 'Les adultes et les enfants de 14 ans et plus recevront une invitation à créer un compte',
      buttonC: 'Ajouter un enfant (0-13)',
      disclaimerC: 'Les enfants de 13 ans et moins sont ajoutés à votre compte et vous pouvez consulter avec eux',
    },
    full: {
      child: 'Enfant',
      invited: 'Invitations envoyées',
      buttonA: 'Ajouter un adulte (14+)',
      buttonC: 'Ajouter un enfant (0-13)',
    },
    deleteInvite: {
      title: 'Supprimer l’invitation',
      body: 'Voulez-vous vraiment supprimer l’invitation envoyée à\u00a0: ',
      cancel: 'Annuler',
      delete: 'Supprimer',
    },
    addAdult: {
      title: 'Ajouter un adulte',
      body: 'Qui pouvez-vous inviter à utiliser {{productName}}?',
      bullet1: 'Votre conjoint ou conjointe',
      bullet2: 'Vos enfants de 14 à 21 ans',
      bullet3: 'Vos enfants de 22 à 25 ans qui étudient à temps plein',
      email: 'Adresse courriel',
      button: 'Envoyer l’invitation',
      error: {
        invalidEmail: 'Veuillez entrer une adresse courriel valide',
        alreadyFamilyMember: 'Cette personne fait déjà partie de votre famille',
      },
    },
    AddDependentScreen: {
      add: {
        title: 'Ajouter un enfant',
        body: 'Vous pouvez créer un compte pour un enfant de 13 ans ou moins dont vous avez la garde.',
        legalName: 'Prénom légal',
        familyName: 'Nom de famille légal',
        hint: {
          givenName: 'Aide notre équipe de soins à identifier votre enfant',
          familyName: 'Aide notre équipe de soins à identifier votre enfant',
        },
        button: 'Continuer',
        error: {
          invalidBday: 'Les enfants de 14 ans et plus peuvent créer leur propre compte',
        },
      },
    },
    DependentProfileScreen: {
      title: "Profil de l'enfant",
      givenName: 'Prénom légal',
      familyName: 'Nom de famille légal',
      bday: 'Date de naissance',
    },
  },
  DependentConsentScreen: {
    title: 'Consentement',
    body: 'J’ai lu et compris ce formulaire de consentement du patient et je consens à des soins par télémédecine au moyen de la Plateforme.',
    decline: 'Annuler',
    agree: 'Accepter',
  },
  PaymentScreen: {
    title: 'Paiement',
    body: '{{productName}} utilisera cette carte de crédit chaque fois que vous paierez pour un service qui n’est pas inclus dans votre couverture.',
    edit: {
      button: 'Modifier la carte',
    },
    add: {
      title: 'Ajouter une carte',
      description:
        'Ajoutez une carte de crédit pour pouvoir payer vous-même les services qui ne sont pas inclus dans votre couverture.',
      namePlaceholder: 'Nom',
      cardNumberPlaceholder: '1234 5678 1234 5678',
      expiryPlaceholder: 'MM/AA',
      monthYearPlaceholder: 'MOIS/ANNÉE',
      firstName: 'Prénom sur la carte',
      lastName: 'Nom de famille sur la carte',
      required: 'Obligatoire',
      save: 'Enregistrer la carte',
      success: {
        title: 'Carte ajoutée ou mise à jour',
        body: 'Seuls les services qui ne sont pas inclus dans votre couverture vous seront facturés.',
        accept: 'Terminer',
      },
    },
    alerts: {
      charge: {
        title: 'Confirmer la charge',
        body: 'Votre carte sera chargée du montant de {{amount}} CAD pour le(s) service(s) suivant(s): {{description}}.',
        decline: 'Annuler',
        accept: 'Accepter',
      },
      success: {
        title: 'Paiement réussi',
        body: 'Le paiement a été effectué.',
        accept: 'Ok',
      },
      failure: {
        title: 'Erreur',
        body: 'Une erreur est survenue lors de l’autorisation du paiement. Veuillez réessayer plus tard.',
        accept: 'Ok',
      },
      addCard: {
        title: 'Ajouter une carte de paiement',
        body: 'Veuillez ajouter une carte pour payer votre consultation.',
        decline: 'Annuler',
        accept: 'Ajouter une carte',
      },
      alreadyPaid: {
        title: 'Déjà payée',
        body: 'Vous avez déjà payé cette consultation.',
        accept: 'Ok',
      },
    },
  },
  LegalScreen: {
    title: 'Info et légal',
    version: 'Version de l’application',
    versionCode: '{{version}} (ensemble: {{otaVersion}})',
    otaVersionNotAvailable: 'n/a',
    consent: 'Consentement',
    dateFormat: 'D MMMM YYYY',
    guardianConsent: 'Consentement parental',
    closeAccount: 'Fermez votre compte',
    about: 'À propos de {{productName}}',
    privacy: 'Politique de confidentialité',
    terms: 'Conditions d’utilisation',
    viewSupport: 'Documentation d’aide et de soutien',
    emailSupport: 'Contactez-nous',
  },
  SecurityScreen: {
    title: 'Sécurité',
    appLock: {
      title: 'Verrouillage de l’application',
      label: 'Activer',
    },
    description:
      'Pour mieux protéger votre compte, nous vous demanderons de vous authentifier de nouveau avec l’empreinte digitale ou la reconnaissance faciale de votre appareil après 1 minute d’inactivité.',
    notEnrolled:
      'Pour utiliser cette fonction, vous devez d’abord configurer Face ID ou Touch ID dans les paramètres de votre appareil.',
    unsupported: 'Il semble que votre appareil ne prenne pas en charge Face ID ou Touch ID.',
  },
  BenefitsScreen: {
    title: 'Avantages',
    subtitle: 'Découvrez les avantages qui vous sont offerts',
  },
  ChangeEmailScreen: {
    title: 'Modifier votre courriel',
    body: 'Choisissez une adresse courriel personnelle à laquelle vous avez accès en tout temps. C’est le courriel que vous utiliserez pour vous connecter et auquel vous recevrez les communications de {{productName}}.',
    placeholder: 'Adresse courriel personnelle',
    button: 'Enregistrer',
    error: {
      invalidEmail: 'Veuillez entrer une adresse courriel valide',
    },
  },
  ChangeEmailConfirmationScreen: {
    title: 'Veuillez vérifier votre adresse courriel',
    description:
      'Nous venons d’envoyer un courriel à {{email}} pour vérifier votre nouvelle adresse. Votre lien expirera dans 24 heures.',
    resend: 'Cliquez ici pour renvoyer votre courriel de confirmation',
    support: {
      title: 'Joindre notre équipe de soutien',
      subtitle: 'Contactez-nous pour obtenir de l’aide si vous n’avez pas accès à votre courriel de confirmation',
    },
    alert: {
      resent: {
        title: 'Le courriel de confirmation a été renvoyé',
        body: 'Veuillez chercher le courriel de confirmation dans votre boîte de réception',
        accept: 'D’accord',
      },
      spamBlock: {
        title: 'Le courriel de confirmation a été renvoyé trop de fois',
        body: 'Veuillez contacter notre équipe de soutien pour régler votre problème',
        accept: 'Contacter le soutien',
      },
    },
  },
  VerifyNewEmailScreen: {
    confirm: {
      title: 'Vérifiez votre nouvelle adresse courriel en entrant votre mot de passe',
      titleWithoutPassword: 'Vérifiez votre nouvelle adresse courriel',
      currentEmail: 'Courriel actuel',
      newEmail: 'Nouveau courriel',
      password: 'Mot de passe',
      passwordRequired: 'Veuillez entrer un mot de passe',
      cta: 'Continuer',
    },
    success: {
      title: 'C’est fait!',
      body1:
        'Votre adresse courriel est maintenant {{email}}. Vous pouvez désormais l’utiliser pour vous connecter à l’application.',
      continue: 'Continuer',
    },
    error: {
      tokenExpired: {
        title: 'Oh non!',
        body1: 'Votre lien de vérification n’est plus valide.',
        body2:
          'Veuillez modifier votre courriel de nouveau et vérifier votre nouveau courriel dans les 24 heures. Vous ne pouvez utiliser votre lien qu’une seule fois.',
      },
      tokenInvalid: {
        title: 'Oh non!',
        body1: 'Une erreur est survenue.',
        body2: 'Veuillez réessayer ou nous contacter pour obtenir de l’aide.',
      },
      emailChangeError: {
        title: 'Oh non!',
        body1: 'Nous n’avons pas pu vérifier votre adresse courriel à partir des renseignements que vous avez fournis.',
        body2: 'Veuillez nous contacter pour obtenir de l’aide.',
      },
      ctaContactUs: 'Contactez-nous',
    },
  },
  CloseAccountScreen: {
    title: 'Nous sommes tristes de vous voir partir',
    permanent: [
      'Veuillez noter que la fermeture de votre compte {{productName}} est',
      'permanente',
      'et ne peut pas être annulée.',
    ],
    note: [
      'Avant de partir, sachez que\u00a0:',
      ['Vous', 'n’aurez plus accès', 'à vos conversations, plans de soins et rendez-vous dans l’application.'],
      ['Nous pourrions', 'conserver votre dossier de santé', 'aussi longtemps que la loi l’exige.'],
    ],
    privacy: [
      'Pour savoir comment nous traitons vos renseignements personnels, lisez notre',
      'politique de confidentialité',
      'et nos',
      'conditions d’utilisation',
      'ou écrivez à notre équipe de protection de la vie privée à ',
    ],
    support: [
      'Si quelque chose ne vous convient pas, écrivez-nous à ',
      ' et nous ferons de notre mieux pour vous aider.',
    ],
    cta: {
      button: 'Demander la fermeture du compte',
      subject: '{{productName}} - Demande de fermeture de compte',
      body: 'Bonjour, je demande la fermeture de mon compte {{productName}}. Mon courriel de connexion est {{loginEmail}} et la raison de ma demande est\u00a0:',
    },
  },
  NotificationsScreen: {
    header: {
      title: 'Notifications',
      subtitle:
        'Nous vous tiendrons toujours au courant des renseignements importants sur votre compte et des mises à jour du service Tessarin.',
    },
    title: 'Gardez le cap!',
    notificationsNotAllowed: {
      body: 'Pour ne manquer aucun message ni appel vidéo, activez les notifications dans les paramètres de votre appareil.',
      bulletPoints: [
        'Nous pourrions aussi vous envoyer\u00a0:',
        'Du nouveau contenu sur la santé et le bien-être',
        'De petits encouragements pour vous aider à atteindre vos objectifs',
      ],
      cta: 'Aller aux paramètres de l’appareil',
    },
    notificationsAllowed: {
      messagesAndVideoCalls: {
        title: 'Messages et appels vidéo',
        description:
          'Messages et appels de notre équipe de soins et des professionnels, avec des nouvelles au sujet de vos préoccupations de santé. Ils sont essentiels à vos soins et ne peuvent pas être désactivés.',
        label: 'Notifications de l’application',
      },
      brandNewContent: {
        title: 'Nouveau contenu',
        description:
          'De nouvelles vidéos, de nouveaux articles et des méditations guidées adaptés à vos objectifs de bien-être',
        label: 'Notifications de l’application',
      },
      challengeUpdates: {
        title: 'Nouvelles des défis',
        description: 'Objectifs atteints et nouvelles des défis auxquels vous participez',
        label: 'Notifications de l’application',
      },
      importantAnnouncements: {
        title: 'Annonces importantes',
        description:
          'Soyez au courant des cibles atteintes, des nouvelles fonctions de l’application et des événements spéciaux adaptés à vos objectifs de bien-être',
        label: 'Notifications de l’application',
      },
      wbiReminders: {
        title: 'Rappel du score de bien-être',
        description: 'Votre rappel mensuel pour faire le point sur votre bien-être et suivre vos progrès',
        label: 'Notifications de l’application',
      },
    },
  },
};
