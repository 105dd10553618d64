import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** Texts of the home tabs: Today, Get Care and its categories, and the other tabs. */
export const fr: Texts<typeof en> = {
  HomeScreen: {
    welcome: 'Bienvenue, {{name}}',
    subWelcomeOpen: 'Comment pouvons-nous vous aider aujourd’hui?',
    featured: 'Nouveau',
    recentMessages: {
      title: 'Messages récents',
      seeAll: 'Voir tout',
      resume: 'Reprendre',
      goChat: 'Voir la discussion',
    },
    promotedContentTitle: 'Contenu exclusif de Tessarin',
    scopeOfPractice: {
      title: 'Comment pouvons-nous vous aider?',
    },
    privacyPolicy: {
      link: 'politique de confidentialité',
    },
  },
  HistoryScreen: {
    tabTitle: 'Historique',
  },
  TodayScreen: {
    welcome: 'Bienvenue {{name}}',
  },
  MoveScreen: {
    tabTitle: 'Bouger',
  },
  MindScreen: {
    tabTitle: 'Esprit',
    help: 'Aide urgente',
  },
  ChatScreen: {
    tabTitle: 'Discussion',
    tabs: {
      getCare: 'Soutien',
    },
    noEpisodes: {
      title: 'Il semble que vous n’ayez pas encore discuté avec nous!',
      body: 'C’est ici que vous pourrez consulter l’historique de vos consultations.',
    },
    noneOfTheAbove: 'Aucune de ces réponses',
    actions: {
      submit: 'Soumettre',
    },
    input: {
      placeholder: {
        tap: 'Appuyez sur un bouton pour répondre',
        send: 'Entrer un message...',
      },
    },
  },
  BrowseScreen: {
    tabTitle: 'Explorer',
  },
  BusierThanUsualBanner: {
    title: 'Nous sommes plus occupés que d’habitude',
    subTitle:
      'Beaucoup de gens nous consultent en ce moment. L’attente peut être plus longue; merci de votre patience.',
  },
  RatingBanner: {
    title: 'Vous aimez {{productName}}?',
    subTitle: 'Faites-le savoir en nous évaluant.',
    linkText: '\nAppuyez ici pour nous dire ce que vous en pensez.',
  },
  AppleWatchDisconnectedBanner: {
    title: 'Apple Health est déconnecté',
    subTitle: 'Pour continuer à suivre vos activités avec exactitude dans l’application, ',
    linkText: 'veuillez reconnecter votre appareil',
  },
  PsyPilotBanner: {
    title: 'Besoin de parler à quelqu’un?',
    subTitle: 'Vous pouvez maintenant rencontrer un ou une psychologue avec Tessarin.',
    linkText: 'Appuyez ici pour commencer.',
  },
  ChangeEmailBanner: {
    title: 'Votre compte utilise un courriel professionnel?',
    subTitle: 'Vous pouvez maintenant remplacer votre courriel de connexion par votre adresse courriel personnelle.',
    linkText: 'Appuyez ici pour le modifier.',
  },
  InactiveInfoCard: {
    singleBrand: {
      title: 'Votre couverture n’est plus active.\n\nAvez-vous une nouvelle couverture?',
      subtitle: 'Ajoutez-la maintenant pour accéder aux soins virtuels et au contenu sur le bien-être.',
      cta: 'Ajouter une couverture',
    },
    // The card shows "<title>, <body>." as one sentence, so the bodies start in lower case and have no full stop.
    multiBrand: {
      title: 'Votre couverture a été déplacée vers\u00a0:',
      cta: 'Obtenir des soins',
      qel: {
        title: 'Tessarin',
        body: 'des soins pour le corps et l’esprit, au même endroit',
      },
      orlenza: {
        title: 'Sarvel Health Virtual Care',
        body: 'offert par Orlenza',
      },
      northvale: {
        title: 'Mendara',
        body: 'offert par Northvale',
      },
    },
  },
  GetCareScreen: {
    stillAsking: 'Nous vérifions encore quels soins votre couverture comprend.',
  },
  ZeroEligibilityInfoCard: {
    title: 'Il semble que vous n’ayez pas encore ajouté de couverture!',
    subtitle: {
      todayScreen: 'Encore quelques étapes et vous aurez accès aux soins virtuels et au contenu sur le bien-être.',
    },
    button: 'Ajouter une couverture',
  },
  AppLaunchpad: {
    header: 'Veuillez vous connecter à...',
    qel: {
      title: 'Tessarin',
      body: 'Des soins pour le corps et l’esprit, au même endroit',
    },
    orlenza: {
      title: 'Sarvel Health Virtual Care',
      body: 'Offert par Orlenza',
    },
    northvale: {
      title: 'Mendara',
      body: 'Offert par Northvale',
    },
    brisko: {
      title: 'Quorvel',
      body: 'Offert par Brisko',
    },
  },
  RecentCarePlans: {
    header: 'Plans de soins',
    headerButton: 'Voir tout',
    noCarePlansBody:
      'Après une consultation, vous pourriez recevoir un plan de soins contenant des recommandations pour améliorer votre bien-être.',
    noCarePlansButton: 'Obtenir des soins',
  },
  DiscoverNewContent: {
    title: 'Découvrez de nouvelles choses',
    length: {
      minutes: 'min',
    },
  },
  ServiceCategory: {
    emergencyService: {
      icon: 'information-outline',
      title: 'Nous ne sommes pas un service d’urgence',
      description:
        'Si la vie d’une personne est en danger ou si les symptômes sont graves, appelez immédiatement le 911 (au Canada et aux États-Unis) ou le 112 (en Europe).',
    },
    learnMore: 'En savoir plus :',
    scopeOfPractice: {
      title: 'Pour quelles raisons pouvez-vous consulter?',
    },
    privacyPolicy: {
      text: 'Soyez sans crainte, ce que vous nous confiez ne sera pas divulgué à votre employeur ni à votre assureur. Pour en savoir plus, lisez notre',
    },
  },
  CmsFeedScreen: {
    retry: {
      title: 'Oups!',
      copy: 'Nous n’avons pas pu charger ce contenu. Veuillez réessayer.',
      cta: 'Réessayer',
    },
  },
  getCareScreen: {
    serviceGroup1: 'Discutez avec un spécialiste',
  },
};
