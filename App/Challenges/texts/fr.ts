import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** Texts of challenges, and of the trackers as far as challenges show them. */
export const fr: Texts<typeof en> = {
  WellnessCenter: {
    challenges: {
      sections: {
        my: 'Mes défis',
        completed: 'Terminés',
        new: 'Nouveaux et à venir',
      },
      emptyList: {
        my: {
          title: 'Vous n’avez pas de défis en cours',
          copy: 'Consultez la liste des défis en cours et à venir ci-dessous.',
        },
        upcoming: {
          title: 'Aucun défi à venir',
          copy: 'Nous travaillons fort pour vous proposer de nouveaux défis, revenez nous voir bientôt!',
        },
        completed: {
          title: 'Aucun défi relevé',
          copy: 'Une fois que vous aurez rejoint et relevé un défi, il apparaîtra ici.',
        },
      },
      completed: {
        title: 'Défis terminés',
      },
      retry: {
        title: 'Oups, quelque chose a mal tourné',
        copy: 'Veuillez réessayer.',
        cta: 'Réessayez',
      },
      activity: {
        cycling: 'vélo',
        running: 'course',
        swimming: 'natation',
        walking: 'marche',
        steps: 'pas',
        wheelchair: 'fauteuil roulant',
        yoga: 'yoga',
      },
      type: {
        individual: 'individuel',
        team: 'équipe',
      },
      countdown: {
        upcoming: 'Débute dans',
        ongoing: 'Se termine dans',
        fullUpcoming: 'Débute dans',
        fullOngoing: 'Termine dans',
      },
      rank: 'place',
      broughtBy: 'Présenté par',
      join: 'Rejoignez le défi',
      successJoin: 'Félicitations!',
      retryJoin: 'Oups, veuillez réessayer',
      joinTeam: 'Rejoignez une équipe',
      invite: 'Inviter un(e) collègue',
      leave: 'Abandonnez le défi',
      cancel: 'Annuler',
      leaveModal: {
        title: 'Abandonnez le défi?',
        subtitle: 'Vous allez vous retirer du classement.',
        primary: 'Annuler',
        secondary: 'Oui, Abandonnez',
      },
      leaveError: 'Une erreur s’est produite lors de l’abandon du défi',
      trackerSyncBrokenAlert: {
        title: 'Vos {{metric}} n’apparaissent pas?',
        markdown:
          '- Assurez-vous que votre appareil est synchronisé avec **sa propre application**.\n- Vérifiez que votre moniteur est toujours connecté dans les **paramètres des moniteurs**.\n- Si rien ne change après **24 heures**, veuillez contacter notre équipe de soutien.',
      },
      you: 'Vous',
      challengeGoal: 'Objectif du défi',
      challengeGoalCompleted: 'Félicitations, vous avez atteint votre objectif!',
      leaderboard: 'Classement',
      participants: 'Participants',
      participantTeams: 'Équipes',
      teamMembers: 'Membres de l’équipe',
      member: 'membre',
      members: 'membres',
      noParticipants: {
        title: 'Personne ne s’est encore inscrit!',
        copy: 'Soyez le changement que vous voulez voir. Appuyez sur le bouton « Rejoignez le défi ».',
      },
      metric: {
        duration: 'minutes',
        distance: 'km',
        distanceMile: 'milles',
        calories: 'calories',
        steps: 'pas',
        durationTotal: 'Minutes totales',
        distanceTotal: 'KM total',
        distanceMileTotal: 'Milles total',
        caloriesTotal: 'Calories totales',
        stepsTotal: 'Pas total',
        distanceTeamTotal: 'KM en moyenne',
        stepsTeamTotal: 'Pas en moyenne',
      },
    },
    trackers: {
      settings: 'Paramètres des moniteurs',
      cta: 'Votre activité compte pour ce défi seulement si un moniteur d’entraînement est connecté.',
      noneCompatible: {
        title: 'Aucun moniteur compatible',
        copy: 'Ce défi nécessite un moniteur compatible connecté. Configurez-en un maintenant.',
      },
      notConnected: 'Aucun moniteur connecté',
      connectionIssue: 'Problème de connexion du moniteur',
      notSynced: 'Synchronisation... (peut prendre jusqu’à 24 heures)',
      synced: 'Synchronisé',
      ago: 'il y a',
    },
  },
};
