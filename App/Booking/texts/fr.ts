import type { Texts } from '../../I18n/texts';
import type { en } from './en';

/** Booking an appointment, the upcoming appointments and the care-team profile. */
export const fr: Texts<typeof en> = {
  PractitionerScreen: {
    title: 'Profil de l’équipe de soins',
  },
  Appointments: {
    upcomingListTitle: 'Rendez-vous à venir',
    reasonForConsult: 'Raison de la consultation\u00a0: ',
    addToCalendar: 'Ajouter au calendrier',
    reschedule: 'Reporter',
    cancel: 'Annuler le rendez-vous',
    calendarTitle: 'Rendez-vous\u00a0: {{issueType}}',
    defaultIssueType: 'virtuel',
    calendarDescription:
      'Si vous devez annuler ou reporter votre rendez-vous, veuillez nous en aviser dans l’application au moins 4 heures à l’avance. Sinon, des frais pourraient s’appliquer.',
    alert: {
      title: 'Le rendez-vous est déjà commencé',
      subTitle: 'Les rendez-vous déjà commencés ne peuvent pas être annulés ni reportés.',
      cta: 'D’accord',
    },
    cancelAppointmentBottomSheet: {
      title: 'Voulez-vous vraiment annuler votre rendez-vous?',
      subtitle: 'Gestion des rendez-vous',
      description: [
        'Que se passe-t-il si vous annulez votre rendez-vous?',
        'Nous comprenons que les plans doivent parfois changer. Reporter votre rendez-vous peut retarder votre rencontre avec votre professionnel de la santé, car notre horaire est planifié avec soin pour que tous nos membres reçoivent des soins efficaces en temps opportun.',
      ],
      cta: 'Oui, annuler le rendez-vous',
    },
  },
  UpcomingAppointmentScreen: {
    title: 'Rendez-vous à venir',
    prepare: 'Préparez-vous pour le rendez-vous',
    prepareList: [
      'Activez les notifications de votre appareil pour ne pas manquer l’appel',
      'Autorisez l’accès à la caméra',
      'Autorisez l’accès au microphone',
      'Soyez dans la province où vous avez pris votre rendez-vous',
      'Soyez dans un endroit calme et privé',
      'Ayez une connexion wifi ou cellulaire fiable',
      'Si possible, utilisez des écouteurs',
      'Ayez en main une pièce d’identité gouvernementale avec photo pour la vérification de votre identité',
    ],
    terms:
      'Nous nous réservons le droit d’annuler votre rendez-vous si vous avez plus de 5 minutes de retard, si vous n’avez pas votre pièce d’identité, si votre environnement n’est pas sécuritaire ou privé, ou si la communication n’est pas sécurisée.\n\nDes frais pourraient vous être facturés pour un rendez-vous manqué.',
    openChat: ['Vous avez d’autres questions avant votre rendez-vous?', 'Ouvrir la discussion'],
  },
  AppointmentBooking: {
    recommended_timeframe:
      'Selon vos réponses, nous vous recommandons de prendre un rendez-vous d’ici {{difference}} {{timeframe}}. Voici les professionnels disponibles qui peuvent vous aider.',
    no_matched_providers:
      'Pour le moment, aucun professionnel correspondant à plus d’une de vos préférences n’est disponible d’ici {{difference}} {{timeframe}}. Voici les professionnels que nous vous recommandons selon la raison de votre consultation.',
    timeframe_hours: 'heures',
    timeframe_days: 'jours',
    timeframe_weeks: 'semaines',
    timeslot_formats: {
      sameDay: "[Aujourd'hui], MMMM D",
      nextDay: '[Demain], MMMM D',
      lastDay: '[Hier], MMMM D',
      lastWeek: '[last], MMMM D',
      nextWeek: 'dddd, MMMM D',
      sameElse: 'dddd, MMMM D',
    },
    providers_timeslot_formats: {
      sameDay: "[Aujourd'hui], LT",
      nextDay: '[Demain], LT',
      lastDay: '[Hier], LT',
      lastWeek: 'D MMM, LT',
      nextWeek: 'D MMM, LT',
      sameElse: 'D MMM, LT',
    },
    providers_timeslot_section_formats: {
      sameDay: "[Aujourd'hui], MMMM D, YYYY",
      nextDay: '[Demain], MMMM D, YYYY',
      lastDay: '[Hier], MMMM D, YYYY',
      lastWeek: 'MMMM D, YYYY',
      nextWeek: 'MMMM D, YYYY',
      sameElse: 'MMMM D, YYYY',
    },
    morning: 'Matin',
    afternoon: 'Après-midi',
    evening: 'Soir',
    appointments_available: 'Rendez-vous disponibles ce jour-là',
    no_availability_today: 'Aucun rendez-vous disponible ce jour-là',
    no_availability: 'Il n’y a aucun rendez-vous disponible ce jour-là',
    close: 'J’ai besoin d’aide',
    expired_error:
      'Malheureusement, ces rendez-vous ne sont plus disponibles. Appuyez sur «\u00a0J’ai besoin d’aide\u00a0» et nous vous mettrons en contact avec un de nos gestionnaires de soins, qui pourra vous aider!',
    none_of_these_work: 'Aucune de ces heures ne me convient',
    none_of_these_work_modal: {
      title: 'Si vous continuez, votre rendez-vous actuel sera annulé',
      subtitle: 'Gestion des rendez-vous',
      description_title: 'Nous vous aiderons à trouver un nouveau rendez-vous',
      description:
        'Reporter votre rendez-vous peut retarder votre rencontre avec votre professionnel de la santé. Si vous décidez de continuer, un membre de l’équipe de soins communiquera avec vous pour vous aider à trouver un autre moment.',
      continue: 'Continuer',
      error: 'Une erreur est survenue : nous n’avons pas pu annuler votre rendez-vous.',
    },
    confirm_appointment: 'Confirmer le rendez-vous',
    book_appointment_error:
      'Ce rendez-vous vient malheureusement d’être réservé. Un instant, nous chargeons les plus récentes disponibilités',
    not_booked: ['Votre rendez-vous n’a pas été réservé', 'Rouvrez la conversation pour choisir un autre moment.'],
    applicable: 'Correspond\u00a0:',
    notApplicable: 'Ne correspond pas\u00a0:',
    profile_title: 'Profil professionnel',
    availabilities: 'Disponibilités',
    days: 'Jours',
    filterPreferences: {
      buttonOpenModal: 'Choisir d’autres préférences',
      title: 'Choisissez vos préférences',
      copy: 'Elles nous aideront à trouver des professionnels qui correspondent à certaines de vos préférences.',
      groups: {
        gender: 'Genre',
        culturalBackground: 'Origine culturelle',
        additionalInterests: 'Autres champs d’intérêt',
        noPreference: 'Aucune préférence',
      },
      buttonConfirm: 'Appliquer les préférences',
      buttonCancel: 'Annuler',
      retry: {
        copy: 'Oups, une erreur est survenue. Veuillez réessayer.',
        cta: 'Réessayer',
      },
    },
  },
};
