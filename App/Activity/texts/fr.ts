import type { Texts } from '../../I18n/texts';
import type { en } from './en';

type TrackerIntro = Texts<(typeof en)['HealthTrackerSettings']['modal_legacy']>;

/** Shown before a tracker is connected. Both generations of trackers use these texts. */
const trackerIntro: TrackerIntro = {
  fitbit: {
    title: 'Connecter Fitbit',
    subtitle: 'Comptez l’activité de votre Fitbit',
    alert:
      'Fitbit vous demandera quelles données vous voulez partager. Assurez-vous que **l’activité et l’exercice** sont sélectionnés, sinon vos minutes ne pourront pas être comptées.',
    markdown:
      '- Synchronisez votre appareil avec l’**application Fitbit**.\n- Appuyez sur le bouton ci-dessous et connectez-vous à votre **compte Fitbit**.\n- Autorisez l’accès à votre activité. Vous reviendrez ensuite ici.',
    connectCta: 'Connecter Fitbit',
  },
  google_fit: {
    title: 'Connecter Google Fit',
    subtitle: 'Comptez l’activité de Google Fit',
    markdown:
      '- Assurez-vous que l’**application Google Fit** suit votre activité.\n- Appuyez sur le bouton ci-dessous et connectez-vous au **compte Google** que vous utilisez avec elle.\n- Autorisez l’accès à votre activité. Vous reviendrez ensuite ici.',
    connectCta: 'Connecter Google Fit',
  },
  apple_healthkit: {
    title: 'Connecter Apple Health',
    subtitle: 'Comptez l’activité de votre iPhone et de votre Apple Watch',
    markdown:
      '- Appuyez sur le bouton ci-dessous. Votre iPhone vous demandera quelles données vous voulez partager.\n- Activez **l’activité, les pas, les distances et les entraînements**.\n- Vous pouvez modifier votre choix en tout temps dans l’**application Santé**.',
    connectCta: 'Connecter Apple Health',
  },
  strava: {
    title: 'Connecter Strava',
    subtitle: 'Comptez les activités que vous enregistrez dans Strava',
    markdown:
      '- Strava partage vos **courses, vos sorties à vélo et vos séances de natation**. Il ne partage pas vos pas.\n- Appuyez sur le bouton ci-dessous et connectez-vous à votre **compte Strava**.\n- Autorisez l’accès à vos activités. Vous reviendrez ensuite ici.',
    connectCta: 'Connecter Strava',
  },
  garmin: {
    title: 'Connecter Garmin',
    subtitle: 'Comptez l’activité de votre appareil Garmin',
    markdown:
      '- Synchronisez votre appareil avec l’**application Garmin Connect**.\n- Appuyez sur le bouton ci-dessous et connectez-vous à votre **compte Garmin**.\n- Autorisez l’accès à votre activité. Vous reviendrez ensuite ici.',
    connectCta: 'Connecter Garmin',
  },
};

/** Texts of weekly active minutes, their history and target, and the settings of fitness trackers. */
export const fr: Texts<typeof en> = {
  HealthTrackerSettings: {
    title: 'Moniteurs d’entraînement',
    help: 'Comment fonctionnent les moniteurs',
    sections: {
      usersTrackers: 'Vos moniteurs',
      allTrackers: 'Moniteurs disponibles',
      comingSoon: 'Bientôt disponibles',
    },
    ctas: {
      connect: 'Connecter',
      disconnect: 'Déconnecter',
      reconnect: 'Reconnecter',
      request: 'Demander',
      notCompatible: 'Non compatible',
      temporaryDisabled: 'Temporairement indisponible',
    },
    synced: 'Synchronisé',
    reconnect: 'Ce moniteur doit être reconnecté',
    trackerProviders: {
      FITBIT: 'Fitbit',
      SAMSUNG: 'Samsung Health',
      GOOGLE: 'Google Fit',
      APPLE: 'Apple Health',
      GARMIN: 'Garmin',
      STRAVA: 'Strava',
      WITHINGS: 'Withings',
    },
    modal: {
      FITBIT: trackerIntro.fitbit,
      GOOGLE: trackerIntro.google_fit,
      APPLE: trackerIntro.apple_healthkit,
      STRAVA: trackerIntro.strava,
      GARMIN: trackerIntro.garmin,
      trackerDisclaimer: [
        'Lorsque vous connectez un moniteur, il nous transmet vos données d’activité. Pour savoir comment nous les protégeons, lisez notre ',
        'politique de confidentialité',
      ],
    },
    connectionResolution: {
      success: {
        title: 'Moniteur connecté',
        body: {
          default: 'Votre activité apparaîtra bientôt dans l’application.',
        },
      },
      error: {
        title: 'Nous n’avons pas pu connecter votre moniteur',
        body: {
          default: 'Veuillez réessayer. Si le problème persiste, contactez notre équipe de soutien.',
          NotAuthorized:
            'Nous n’avons pas obtenu l’autorisation de lire votre activité. Veuillez réessayer et autoriser l’accès.',
          forbidden:
            'Ce moniteur est peut-être déjà connecté à un autre compte. Veuillez contacter notre équipe de soutien si vous avez besoin d’aide.',
        },
      },
      request: {
        title: 'Merci de nous l’avoir dit!',
        body: 'Ce moniteur n’est pas encore disponible. Votre demande nous aide à choisir les prochains à ajouter.',
      },
    },
    error: {
      connect: 'Nous n’avons pas pu connecter votre moniteur. Veuillez réessayer.',
      authorize: 'Nous n’avons pas obtenu l’autorisation de lire votre activité. Veuillez réessayer.',
      disconnect: 'Quelque chose a mal tourné. Veuillez réessayer ou contacter notre équipe de soutien',
      forbidden:
        'Ce moniteur est peut-être déjà connecté à un autre compte. Veuillez contacter notre équipe de soutien si vous avez besoin d’aide.',
    },
    errorTitle: 'Nous n’avons pas pu connecter votre moniteur',
    trackers_legacy: {
      fitbit: 'Fitbit',
      samsung_health: 'Samsung Health',
      google_fit: 'Google Fit',
      apple_healthkit: 'Apple Health',
      garmin: 'Garmin',
      strava: 'Strava',
      withings: 'Withings',
    },
    modal_legacy: trackerIntro,
    trackerConnect_legacy: {
      successTitle: 'Moniteur connecté',
      trackerMessages: {
        fitbit: 'Synchronisez votre appareil avec l’application Fitbit pour voir votre activité ici.',
        google_fit: 'Votre activité de Google Fit apparaîtra bientôt ici.',
        apple_healthkit: 'Votre activité d’Apple Health apparaîtra bientôt ici.',
        strava: 'Vos prochaines activités Strava apparaîtront ici.',
        garmin: 'Synchronisez votre appareil avec l’application Garmin Connect pour voir votre activité ici.',
      },
    },
    requestTrackerNotification: {
      title: 'Merci de nous l’avoir dit!',
      copy: 'Ce moniteur n’est pas encore disponible. Votre demande nous aide à choisir les prochains à ajouter.',
    },
  },
  ActiveMinutes: {
    weeklyProgress: {
      title: 'Continuez à bouger!',
      subheading: 'Visez {{activeMin}} minutes d’activité cette semaine',
      achieved: {
        title: 'Bravo pour vos efforts!',
        subheading: 'Vous avez atteint {{activeMin}} minutes d’activité cette semaine',
      },
      minutesThisWeek: 'minutes cette semaine',
      explore: 'Explorer',
    },
    menu: {
      trackerSettings: 'Paramètres des moniteurs',
      changeTarget: 'Modifier l’objectif',
      faq: 'Questions fréquentes',
      cancel: 'Annuler',
    },
    retry: {
      title: 'Oups, quelque chose a mal tourné',
      copy: 'Veuillez réessayer.',
      cta: 'Réessayez',
    },
    dailyProgress: {
      dailyBreakdown: {
        title: '{{count}} minute d’activité',
        title_plural: '{{count}} minutes d’activité',
        title_other: '{{count}} minutes d’activité',
      },
      goal: 'Visez {{dailyGoal}} minutes d’activité modérée par jour, environ 5 fois par semaine',
    },
    activitySync: {
      lastSyncedAt: 'Dernière activité synchronisée {{timeAgo}}',
      noData: 'Aucune activité synchronisée cette semaine',
    },
    trackerSyncedAt: 'Synchronisé il y a {{timeAgo}}',
    trackerBanner: {
      noneConnected: {
        title: 'Connectez vos moniteurs d’entraînement',
        copy: 'Pour voir vos minutes d’activité et participer aux défis, assurez-vous que tous vos moniteurs d’entraînement sont connectés et à jour.',
      },
      trackerBroken: {
        title: 'Votre moniteur s’est déconnecté',
        copy: 'On dirait que l’un de vos moniteurs ne se synchronise pas correctement et doit être reconnecté.',
      },
      noData: {
        title: 'On dirait que vous n’avez aucune donnée',
        copy: 'Est-ce exact? Assurez-vous d’avoir synchronisé votre appareil avec sa propre application, sinon vos données n’apparaîtront pas ici. Si le problème persiste, veuillez contacter notre équipe de soutien.',
      },
      syncing: {
        copy: 'Synchronisation de vos données en cours. Revenez bientôt.',
      },
    },
    changeTarget: {
      title: 'Modifier l’objectif',
      valueLabel: 'minutes par semaine',
      valueFormat: '{{hours}} h {{minutes}} min',
      sliderValues: '{{value}} min',
      bannerMarkdown:
        'Faire __300 minutes ou plus__ d’activité physique d’intensité modérée par semaine apporte d’autres bienfaits pour la santé.',
      updateErrorAlert: {
        title: 'L’objectif n’a pas pu être enregistré',
        subtitle: 'Veuillez réessayer.',
      },
    },
    promptNewTarget: {
      title: {
        increase: 'Beau travail 👍',
        decrease: 'Trop difficile? 😰',
      },
      copy: {
        increase: 'Et si vous augmentiez votre objectif à {{newTarget}} minutes par semaine?',
        decrease: 'Et si vous réduisiez votre objectif à {{newTarget}} minutes par semaine?',
      },
      accept: 'Accepter le nouvel objectif',
      decline: 'Garder l’objectif actuel',
      updated: {
        title: 'Objectif mis à jour',
        copy: 'Visez {{dailyGoal}} minutes d’activité modérée par jour, environ 5 fois par semaine, pour atteindre votre nouvel objectif.',
      },
    },
    faq: {
      header: 'Questions fréquentes sur vos minutes d’activité',
      content: [
        {
          header: 'Que dois-je faire?',
          markdown:
            'Bougez de la façon qui vous plaît! L’Organisation mondiale de la Santé recommande aux adultes de faire l’un des choix suivants chaque semaine\u00a0:\n\n**150 à 300 minutes** d’activité modérée, comme la marche rapide, ou **75 à 150 minutes** d’activité intense, comme la course. Vous pouvez aussi combiner les deux.\n\nSi vous êtes enceinte, avez accouché récemment ou avez un problème cardiaque, veuillez en parler à un professionnel de la santé avant de bouger davantage.',
        },
        {
          header: 'Combien de minutes dois-je faire chaque jour?',
          markdown:
            'Environ **30 minutes par jour, 5 jours par semaine**, donnent 150 minutes. Vous pouvez les répartir en séances plus courtes.\n\nSi c’est trop pour le moment, commencez doucement. Chaque minute vous fait du bien.',
        },
        {
          header: 'Que se passe-t-il quand j’atteins l’objectif de la semaine?',
          markdown:
            'On fête ça avec vous! Vous pouvez continuer à ajouter des minutes jusqu’au dimanche, et une **nouvelle semaine commence le lundi**.\n\nDe temps à autre, nous pouvons vous suggérer un nouvel objectif. C’est vous qui choisissez de l’accepter ou non.',
        },
        {
          header: 'Quelles activités comptent?',
          markdown:
            'Toute activité qui accélère votre rythme cardiaque et que votre moniteur enregistre, comme **la marche rapide, la course, le vélo ou la natation**.\n\nUn bon signe d’activité modérée\u00a0: vous pouvez encore parler, mais pas chanter.',
        },
        {
          header: 'Comment ça fonctionne?',
          markdown:
            'Connectez **un ou plusieurs moniteurs d’entraînement**, et vos minutes d’activité s’additionnent ici.\n\nPour connecter un moniteur, ouvrez le menu en haut de vos minutes de la semaine et choisissez **Paramètres des moniteurs**. Vous pouvez aussi aller dans votre compte et choisir **Moniteurs d’entraînement**.',
        },
        {
          header: 'Pourquoi ma dernière activité n’apparaît-elle pas?',
          markdown:
            'Votre moniteur envoie d’abord votre activité à sa propre application, puis à nous. Le délai dépend du moniteur\u00a0:\n\n- **Fitbit et Garmin**\u00a0: peu après la synchronisation de votre appareil avec sa propre application\n- **Strava**\u00a0: peu après l’enregistrement d’une activité\n- **Apple Health et Google Fit**\u00a0: cela peut prendre quelques heures\n\nSi votre activité n’apparaît toujours pas après **24 heures**, veuillez contacter notre équipe de soutien.',
        },
      ],
    },
  },
  RecentActiveHistoryScreen: {
    title: 'Explorer',
    subtitles: {
      thisWeek: 'Cette semaine',
      past: 'Les 3 dernières semaines',
    },
    min: 'min',
    activity: {
      steps: 'Marche / Course',
      running: 'Course',
      cycling: 'Vélo',
      wheelchair: 'Fauteuil roulant',
      swimming: 'Natation',
      yoga: 'Yoga',
      other: 'Autre',
    },
    emptyStates: {
      noActivitiesForWeek: 'Il n’y a aucune donnée pour cette semaine',
      noPastWeeks: {
        title: 'Rien à afficher pour le moment',
        copy: 'Continuez à bouger et revenez la semaine prochaine!',
      },
    },
    seeMoreButton: 'Tout afficher',
    whoBanner: {
      copy: 'L’Organisation mondiale de la Santé recommande au moins 150 min d’activité aérobique modérée par semaine pour rester en bonne santé. Marchez, courez, pédalez, dansez... faites ce qui vous plaît.',
      cta: 'En savoir plus',
    },
    retry: {
      title: 'Oups, quelque chose a mal tourné',
      copy: 'Veuillez réessayer.',
      cta: 'Réessayez',
    },
  },
  SeeMoreActiveHistoryScreen: {
    title: 'Toutes les semaines',
    limitation: 'Nous pouvons seulement afficher jusqu’à 12 semaines pour le moment.',
  },
};
