import type { Texts } from '../../I18n/texts';
import type { en } from './en';

export const fr: Texts<typeof en> = {
  AccountLinkingScreen: {
    loading: {
      title: 'Nous vous emmenons à Tessarin...',
      hintText: '',
      hintCta: '',
    },
    matchingEmailLogin: {
      title: 'Nous avons trouvé un compte avec votre email',
      subtitle: [
        'Il semble que vous vous soyez déjà inscrit à Tessarin en utilisant ',
        ', connectez-vous ci-dessous pour relier vos comptes.',
      ],
      primaryButton: 'Connexion',
      hintText: "Vous n'avez pas utilisé cet email pour vous inscrire à Tessarin?",
      hintCta: 'Cliquez ici pour le soutien',
    },
    nonMatchingEmail: {
      title: 'Avez-vous déjà utilisé Tessarin ?',
      subtitle: 'Si vous avez déjà utilisé la plateforme Tessarin dans le passé, vous pouvez relier vos comptes.',
      primaryButton: 'Oui',
      secondaryButton: 'Non',
    },
    nonMatchingEmailLogin: {
      title: 'Connectez-vous pour relier vos comptes',
      subtitle: ['Si vous êtes déjà inscrit à Tessarin, connectez-vous ci-dessous pour relier votre compte à ', '.'],
      primaryButton: 'Connexion',
    },
    linkingError: {
      title: 'Oups!',
      subtitle: "Il semble qu'il y ait eu un problème de notre côté.",
      primaryButton: 'Réessayer',
      tertiaryButton: "Ramenez-moi à la page d'accueil",
    },
    generalError: {
      title: 'Oups!',
      subtitle: 'Vous avez atteint cet écran par erreur.',
      primaryButton: "Ramenez-moi à la page d'accueil",
    },
  },
  AccountCreationScreen: {
    title: 'Créez votre compte',
    subtitle: [
      'Vous utilisez déjà Tessarin ou une application propulsée par Tessarin?',
      'Connexion',
      'Première visite? Entrez une adresse courriel personnelle et créez un mot de passe.',
    ],
    emailLabel: 'Courriel',
    passwordLabel: 'Créer un mot de passe',
    passwordReqs:
      'Votre mot de passe doit comporter au moins 12 caractères, pas plus de 2 caractères identiques un après l’autre et 3 des 4 types de caractères suivants : une lettre minuscule, une lettre majuscule, un chiffre et un caractère spécial (tel que !@#$%^&*)',
    signUp: 'S’inscrire',
    ageDisclaimer: 'En créant un compte, vous certifiez avoir au moins 14 ans.',
  },
  EnrolmentCodeScreen: {
    title: 'Entrez votre code d’accès',
    body: 'Si vous avez un code d’accès, veuillez l’entrer ci-dessous.',
    enrolmentCode: 'Code d’accès',
    next: 'Continuer',
    contactSupport: 'Contacter le soutien',
    error: {
      invalid: 'Votre code d’accès n’est pas valide, veuillez contacter notre équipe de soutien.',
    },
  },
  InvitationEmailScreen: {
    title: 'Entrez le courriel de votre invitation',
    body: 'Si vous pouvez obtenir une couverture pour {{productName}}, un courriel sera envoyé à votre adresse personnelle ou à celle que vous avez au travail ou dans votre organisation.',
    inputLabel: 'Courriel de l’invitation',
    invalidEmail: 'Veuillez entrer une adresse courriel valide',
    next: 'Continuer',
  },
  InvitationEmailScreenErrorScreen: {
    title: 'Oups!',
    subtitle:
      'Nous n’avons pas pu vérifier votre identité à partir des renseignements fournis. \n\nVeuillez nous contacter pour obtenir de l’aide.',
    contactUs: 'Contactez-nous',
  },
  MultipleMatchesErrorScreen: {
    title: 'Oups!',
    subtitle:
      'Nous n’avons pas pu vous inscrire à partir des renseignements fournis. \n\nVeuillez nous contacter pour obtenir de l’aide.',
    contactUs: 'Contactez-nous',
  },
  UnknownErrorScreen: {
    title: 'Oups!',
    subtitle: 'Quelque chose a mal tourné. \n\nVeuillez réessayer ou nous contacter pour obtenir de l’aide.',
    tryAgain: 'Réessayer',
    callSupport: 'Appeler le soutien',
  },
  EnrolmentCodeErrorScreen: {
    title: 'Oups, le lien sur lequel vous avez cliqué n’est pas valide',
    subtitle: 'Veuillez essayer de vous inscrire de nouveau.',
    tryAgain: 'Réessayer',
    contactSupport: 'Contacter le soutien',
  },
  NeedHelpScreen: {
    title: 'Besoin d’aide?',
    subtitle:
      'Votre nom et votre date de naissance ne nous ont pas permis de vous trouver. Nous essayons donc avec le courriel auquel vous avez reçu l’invitation.',
    instruction: 'Assurez-vous de\u00a0:',
    description1:
      'Entrer le bon nom et la bonne date de naissance, tels qu’ils figurent sur votre talon de paie ou votre pièce d’identité gouvernementale.',
    description2: 'Vérifier auprès du service des ressources humaines que votre entreprise offre {{productName}}.',
    tryAgain: 'Réessayer',
    callSupport: 'Appeler le soutien',
    moreInfo: 'Plus d’informations',
  },
  UniqueIDErrorScreen: {
    title: 'Oups, nous ne vous trouvons pas',
    subtitle: 'Nous n’avons trouvé aucune correspondance pour le numéro que vous avez entré.',
    instruction: 'Assurez-vous de\u00a0:',
    description1: 'Entrer correctement votre identifiant unique.',
    description2: 'Nous contacter si le problème persiste.',
    tryAgain: 'Réessayer',
    callSupport: 'Appeler le soutien',
    moreInfo: 'Plus d’informations',
  },
  InvitedEmailErrorScreen: {
    title: 'Oups, nous ne vous trouvons pas',
    subtitle: '{{productName}} est un avantage offert par l’entreprise aux employés et à leur famille.',
    instruction: 'Assurez-vous de\u00a0:',
    description1: 'Entrer correctement le courriel auquel vous avez reçu l’invitation.',
    description2: 'Vérifier auprès du service des ressources humaines que votre entreprise offre {{productName}}',
    tryAgain: 'Réessayer',
    callSupport: 'Appeler le soutien',
    moreInfo: 'Plus d’informations',
  },
  InvitedEmailErrorWithOrgEnrolmentCode: {
    title: 'Oups, nous ne vous trouvons pas',
    instruction: 'Assurez-vous d’avoir entré correctement\u00a0:',
    description1: 'Votre prénom, votre nom et votre date de naissance',
    description2: 'Le courriel auquel vous avez reçu votre invitation',
    body: 'Vérifiez auprès du service des ressources humaines que votre entreprise offre {{productName}}',
    subbody: 'Si votre organisation vous a donné un code d’accès, vous pouvez l’utiliser pour vous inscrire.',
    tryAgain: 'Réessayer',
    code: 'J’ai un code d’accès',
    callSupport: 'Appeler le soutien',
  },
  VerifyEmailScreen: {
    title: 'Confirmez votre adresse courriel',
    subtitle:
      'Nous venons d’envoyer un message à <0>{{email}}</0>. Veuillez cliquer sur le lien pour confirmer votre adresse courriel.',
    openEmailApp: 'Ouvrir l’application de courriel',
    verify: 'J’ai cliqué sur le lien',
    notVerified: 'Votre adresse courriel n’est pas confirmée.',
    verificationBlock: 'Veuillez patienter {{seconds}} s avant de réessayer.',
    needHelp: 'Besoin d’aide?',
    emailSentModal: {
      title: 'Consultez vos courriels',
      body: 'Nous venons de renvoyer le courriel de confirmation à',
      action: "D'accord",
    },
    error: {
      generic: {
        title: 'Oups!',
        body: 'Quelque chose ne fonctionne pas. Veuillez réessayer.',
        action: 'OK',
      },
    },
  },
  VerifyEmailHelpScreen: {
    title: 'Besoin d’aide?',
    subtitle: 'Vous ne trouvez pas votre courriel de confirmation? Essayez l’une des options ci-dessous.',
    resendEmailVerification: 'Renvoyer le courriel de confirmation',
    contactUs: 'Contactez-nous',
  },
  VerifyEmailSuccessScreen: {
    title: 'C’est fait!',
    subtitle: 'Votre adresse courriel est confirmée.',
    continueButtonLabel: 'Continuer',
  },
  ConsentScreen: {
    signupFlow: {
      title: 'Consentement',
      subtitle: 'Veuillez lire et accepter le formulaire de consentement.',
      actions: { finish: 'Continuer' },
    },
    startupFlow: {
      title: 'Notre formulaire de consentement a changé',
      subtitle: 'Veuillez lire et accepter la nouvelle version.',
      actions: { finish: 'Terminer' },
    },
    guardianshipConfirmation: 'Êtes-vous le parent ayant la garde de {{givenName}} {{familyName}}?',
    accept: {
      primary: 'J’ai lu et j’accepte le formulaire de consentement',
      dependant: 'J’ai lu et j’accepte le consentement parental pour {{givenName}} {{familyName}}.',
    },
    actions: {
      yes: 'Oui',
      no: 'Non',
      cancel: 'Annuler',
    },
    finishPopup: {
      title: 'Consentement',
      body: 'En continuant, vous acceptez les conditions du contrat.',
      decline: 'Annuler',
      agree: 'Continuer',
    },
    cancelPopup: {
      title: 'Voulez-vous vraiment vous déconnecter?',
      body: 'Votre session prendra fin. Vous devez accepter le consentement pour continuer à utiliser {{productName}}.',
      decline: 'Annuler',
      agree: 'Se déconnecter',
    },
  },
  OnboardingProfileScreen: {
    title: 'Complétez votre profil',
    subtitle:
      'Assurez-vous d’entrer votre nom et votre date de naissance tels qu’ils figurent sur une pièce d’identité gouvernementale. Nous en avons besoin pour vérifier votre identité.',
    next: 'Continuer',
  },
  CommitmentScreen: {
    title: 'À propos de nos consultations dans l’application',
    subtitle: 'Au moment de consulter, gardez ces points en tête. Cochez chacun après l’avoir lu.',
    commitments: {
      goals: {
        title: 'La sécurité et des soins optimaux sont nos principaux objectifs',
        description:
          'Notre équipe de soins recommande ce qu’il y a de mieux pour votre santé. Parfois, cela veut dire consulter quelqu’un en personne.',
      },
      data: {
        title: 'Vos données sont importantes, protégez-les',
        description:
          'Choisissez un mot de passe solide et gardez-le pour vous. Sur un appareil partagé, déconnectez-vous après utilisation.',
      },
      safety: {
        title: 'Consultez toujours en toute sécurité',
        description: 'Choisissez un endroit calme et privé pour votre consultation. Ne consultez jamais en conduisant.',
      },
      respect: {
        title: 'Merci de faire preuve de respect',
        description:
          'Notre équipe de soins est là pour vous écouter et vous aider. Veuillez lui témoigner la même bienveillance.',
      },
    },
    ctaButton: 'J’accepte',
  },
  PushNotificationPermissionScreen: {
    title: 'Gardez le cap!',
    bodyAllow: ['Autorisez les notifications pour ne manquer', 'aucun message ni appel vidéo!'],
    bodyNotify: 'Nous pourrions aussi vous envoyer\u00a0:',
    bodyNotifyBulletPoints: [
      'Du nouveau contenu sur la santé et le bien-être',
      'De petits encouragements pour vous aider à atteindre vos objectifs',
    ],
    cta: 'Autoriser les notifications',
  },
  PushNotificationPermissionModalScreen: {
    title: 'Restez au courant grâce aux notifications',
    subheader: 'Nous vous avertirons dès que l’équipe de soins aura lu vos messages',
    primaryButton: 'Activer les notifications',
    secondaryButton: 'Pas maintenant',
  },
  PublicComputerScreen: {
    title: 'Utilisez-vous un ordinateur public?',
    subtitle:
      'Pour votre sécurité, votre session prendra fin automatiquement après 3 heures d’inactivité sur un ordinateur public.',
    yes: 'Oui',
    no: 'Non',
    remember: 'Ne plus me le demander sur cet ordinateur',
    continue: 'Connexion',
  },
  MandatoryMFAScreen: {
    title: 'Sécurité',
    subtitle: [
      'Pour rendre votre compte plus sécuritaire, ',
      'l’authentification multifacteur est exigée par l’une de vos organisations.',
      'Vous devrez entrer un code d’authentification supplémentaire, envoyé par texto, à chaque connexion.',
    ],
    setupBtn: 'Configurer maintenant',
    contactUsBtn: 'Contactez-nous',
    signout: 'Se déconnecter',
  },
  MultiFactorAuthentication: {
    title: 'Authentification multifacteur',
    label: 'Activer',
    description: {
      off: 'Utilisez des codes par texto ou d’autres méthodes d’authentification pour une connexion sécurisée.',
      on: 'Des codes par texto ou d’autres méthodes d’authentification seront utilisés pour une connexion sécurisée.',
      mandatory:
        'L’authentification multifacteur est exigée par l’une de vos organisations et ne peut pas être désactivée.',
    },
    confirmModal: {
      title: 'À noter!',
      description:
        'Une fois la configuration de l’authentification multifacteur commencée, vous devrez la terminer, sinon votre session prendra fin.',
      cancel: 'Annuler',
      confirm: 'Continuer',
    },
  },
  LoginErrorScreen: {
    title: 'Une erreur inattendue s’est produite',
    subtitle:
      'Essayez de vous connecter de nouveau. Si le problème persiste, veuillez contacter notre équipe de soutien.',
    login: 'Connexion',
  },
  EligibilityClaimScreen: {
    title: 'Obtenez votre couverture',
    subtitle: 'Veuillez choisir l’une des options suivantes\u00a0:',
    options: {
      accessCodeTitle: 'Obtenir une couverture avec un code d’accès',
      accessCodeSubtitle: 'Le code se trouve dans votre courriel d’invitation',
      resendEmailTitle: 'Renvoyer votre courriel d’invitation',
      resendEmailSubtitle: 'Un message sera envoyé à votre adresse professionnelle ou personnelle',
      faqTitle: 'Vous avez déjà un compte? Consultez notre FAQ',
      faqSubtitle: 'Votre question a peut-être déjà une réponse',
      supportTitle: 'Joindre notre équipe de soutien',
      supportSubtitle: 'Contactez-nous pour obtenir de l’aide',
    },
  },
  ClaimAccessScreen: {
    title: 'Obtenir un accès',
    subtitle:
      'Il nous faut plus de renseignements pour débloquer vos services {{productName}}. Veuillez cliquer sur le bouton dans votre courriel d’invitation ou entrer votre code d’accès ci-dessous.',
    accessCode: 'Code d’accès',
    next: 'Continuer',
  },
  ClaimAccessSuccessScreen: {
    title: 'Services débloqués',
    subtitle: 'Vous avez maintenant accès à des services de soins virtuels, grâce à...',
    nextBtn: 'Continuer',
    finishBtn: 'Terminer',
    contactUs: ['Vous pensez qu’il y a une erreur?', 'Contactez-nous'],
  },
  ChallengedEnrolmentsSearchScreen: {
    title: 'Obtenir un accès',
    subtitle: 'Veuillez choisir toutes les organisations qui vous ont envoyé une invitation à vous inscrire à ',
    otherOrganization: 'J’ai reçu une invitation d’une autre organisation',
    nextButton: 'Continuer',
  },
  ChallengedEnrolmentUniqueIdScreen: {
    claimAccessButton: 'Obtenir un accès',
  },
  CheckEmailScreen: {
    title: 'Consultez vos courriels',
    subtitle:
      'Si vous avez accès à <0>{{productName}}</0>, vous recevrez un message à <1>{{email}}</1>. Cliquez sur le bouton dans ce message pour débloquer vos services.',
    openEmailButton: 'Ouvrir l’application de courriel',
  },
  NoInvitationsFoundErrorScreen: {
    title: 'Oups!',
    subtitle:
      'Nous n’avons trouvé aucune couverture à partir de vos renseignements. \n\nVous pensez qu’il y a une erreur? Veuillez nous contacter pour obtenir de l’aide.',
  },
  ChallengedInvitationFooter: {
    body: 'Vous pouvez obtenir votre accès dans l’application à tout moment.',
    skipForNow: 'Passer pour le moment',
  },
  UpdateProfileScreen: {
    title: 'Modifier',
    preferredNameHint:
      'Dites-nous si vous préférez qu’on s’adresse à vous par un prénom différent de votre prénom légal.',
    pronounsHint: 'Dites-nous si vous préférez qu’on s’adresse à vous avec d’autres pronoms.',
    dateOfBirth: 'Date de naissance',
    province: 'Province',
    communicationPref: 'Langue de communication',
    save: 'Enregistrer les modifications',
  },
  ProfileScreen: {
    title: 'Profil',
    edit: 'Modifier',
    legalName: 'Prénom légal',
    givenName: 'Prénom légal',
    preferredName: 'Prénom choisi',
    preferredNameOptional: '(Facultatif) Prénom choisi',
    preferredNameRadio: 'Aimeriez-vous qu’on s’adresse à vous par un prénom différent de votre prénom légal',
    familyName: 'Nom de famille légal',
    pronouns: 'Pronoms',
    pronounsOptional: '(Facultatif) Pronoms',
    pronounsRadio: 'Aimeriez-vous préciser vos pronoms?',
    yes: 'Oui',
    no: 'Non',
    bday: 'Date de naissance',
    bdayWeb: 'Date de naissance (AAAA-MM-JJ)',
    genderIdentity: 'Identité de genre',
    selectGenderIdentity: 'Choisissez une identité de genre',
    genderIdentityDescription: 'Je préfère l’indiquer moi-même',
    genders: {
      male: 'Homme',
      female: 'Femme',
      nonBinary: 'Non binaire',
      twoSpirit: 'Personne bispirituelle',
      dontKnow: 'Je ne sais pas',
      preferNotToDisclose: 'Je préfère ne pas répondre',
      preferToSelfIdentify: 'Je préfère l’indiquer moi-même',
    },
    residesIn: 'Province',
    number: 'Numéro de cellulaire',
    language: 'Langue de communication',
    en: 'Anglais',
    fr: 'Français',
    de: 'Allemand',
    email: 'Courriel',
    photoID: "Carte d'assurance",
    photoIDOnFile: 'Au dossier',
    photoIDMissing: 'Manquante',
    createHealthProfileHeader: 'Créez votre profil de santé personnel',
    createHealthProfileDescription:
      'Vos réponses à quelques questions nous aideront à personnaliser votre expérience et aideront notre équipe à comprendre votre santé',
    healthProfile: 'Profil de santé',
    hint: {
      nameHint: 'Aide notre équipe de soins à vous identifier',
      numberHint: 'Nous pouvons vous aviser de vos rendez-vous',
      preferredNameHint:
        'Dites-nous si vous préférez qu’on s’adresse à vous par un prénom différent de votre prénom légal.',
      pronounsHint: 'Veuillez préciser vos pronoms',
    },
    error: {
      invalidGivenName: 'Veuillez entrer votre prénom légal',
      invalidFamilyName: 'Veuillez entrer votre nom de famille légal',
      invalidPreferredName: 'Veuillez entrer le prénom que vous avez choisi',
      invalidPronouns: 'Veuillez entrer les pronoms que vous avez choisis',
      invalidPreferToSelfIdentify:
        'Veuillez nous indiquer votre identité de genre. Vous pourrez la modifier en tout temps.',
      invalidBdayRequiredField: 'Veuillez entrer votre date de naissance',
      invalidDate: 'Veuillez entrer une date valide (format\u00a0: AAAA-MM-JJ)',
      invalidBday: 'Vous pouvez ajouter les enfants de 13 ans et moins à partir de votre compte',
      invalidJurisdictionRequiredField: 'Veuillez choisir votre région',
      invalidNumber: 'Veuillez entrer un numéro de cellulaire valide',
      invalidLanguage: 'Veuillez choisir une langue de préférence',
    },
  },
};
