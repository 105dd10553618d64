import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** Texts that only exist in French. */
type FrenchOnly = {
  readonly WellBeingIndexScreen: {
    readonly recommendations: { readonly focus: { readonly title: string; readonly body: string } };
  };
};

/** Texts of the well-being score, its assessment and recommendations, and of the library. */
export const fr: Texts<typeof en> & FrenchOnly = {
  WellBeingIndexScreen: {
    title: 'Score de bien-être',
    wellBeingEmptyCardTitle: 'Vérifiez avec vous-même et suivez vos progrès',
    wellBeingEmptyCardDesc:
      'Évaluons comment vous allez!\n\nNotre questionnaire de 5 questions sur le bien-être a été élaboré et validé par l’Organisation mondiale de la Santé. Il est idéal pour évaluer rapidement comment vous allez.\n\nObtenez votre score de bien-être et les prochaines étapes recommandées par notre coach bien-être virtuel.',
    wellBeingCardGetScoreCta: 'Obtenez votre score',
    wellBeingCardCheckinCta: 'Faire le point',
    takeAssessmentError: 'Une erreur est survenue',
    intakeExitAlert: {
      title: 'Votre progrès sera perdu',
      description: 'Si vous quittez, vos réponses ne seront pas enregistrées. L’évaluation ne compte que 5 questions.',
      continue: 'Continuez l’évaluation',
      exit: 'Je veux quitter',
    },
    recommendationGroup: {
      title: {
        progress: 'Votre résultat de\nbien-être est {{score}}',
        compare: 'Où vous situez-\nvous?',
        focus: 'Concentrez-vous\nsur {{domain}}',
        default: 'Préparez-vous pour\nvotre prochain défi',
      },
    },
    recommendations: {
      focus: {
        title: 'Concentrez-vous sur {{domain}}',
        body: 'De petits gestes au quotidien peuvent améliorer votre bien-être.',
      },
    },
    recommendationAuthor: 'Wrenna, accompagnatrice de bien-être',
    wellBeingReport: {
      today: "Aujourd'hui",
      populationAverage: 'Moyenne de la population ({{population}})',
    },
    charts: {
      history: 'Vos résultats des six derniers mois',
      domains: 'Les domaines de votre vie',
    },
    domains: {
      mood: 'Humeur',
      stress: 'Stress',
      move: 'Activité',
      sleep: 'Sommeil',
      interest: 'But',
      default: 'Total',
    },
    scores: {
      LOW: 'Faible',
      MID: 'Bon',
      HIGH: 'Très bon',
    },
  },
  WellnessCenter: {
    tabTitle: 'Bien-être',
    minute: 'min',
    library: {
      video: 'Vidéo',
      audio: 'Audio',
      categories: {
        training: 'Entraînement',
        mindfulness: 'Pleine conscience',
        nutrition: 'Nutrition',
      },
      filters: {
        title: 'Filtres',
        cancel: 'Annuler',
        clear: 'Effacer',
        content: {
          title: 'Type de contenu',
          options: {
            videos: 'Vidéos',
            articles: 'Articles',
            audio: 'Audio',
          },
        },
        difficulty: {
          title: 'Difficulté',
          options: {
            beginner: 'Débutant',
            intermediate: 'Intermédiaire',
            advanced: 'Avancé',
          },
        },
        length: {
          title: 'Durée',
          minutes: 'minutes',
          from: 'De',
          to: 'À',
        },
        language: {
          title: 'Langue',
          options: {
            en: 'Anglais',
            fr: 'Français',
          },
        },
        showAll: 'Tout afficher',
        showItem: 'Afficher 1 élément',
        showItems: 'Afficher {{count}} éléments',
        noItems: 'Aucun élément trouvé',
        langSettings: 'Paramètres de langue',
        save: 'Enregistrer',
      },
    },
  },
};
