import type { Text } from './text';

/** What members can read about a practitioner, and what the schedules know. */
export type Profile = {
  jobTitle: Text;
  /** Missing if the practitioner has no public profile. */
  bio?: Text;
  /** Whether the profile has no photo. */
  isCameraShy?: boolean;
  languages: string[];
  /** Types of appointment, with the names that the schedules use. */
  appointmentTypes: string[];
  gender: string;
  backgrounds: string[];
  interests: string[];
};

const nurse: Text = { en: 'Nurse practitioner', fr: 'Infirmière praticienne' };
const counsellor: Text = { en: 'Mental health specialist', fr: 'Spécialiste en santé mentale' };

const primaryCare = ['pc_initial_short', 'pc_initial_long', 'pc_fu_short', 'pc_fu_long'];
const counselling = ['eap_mhs_initial', 'eap_mhs_fu'];

/** By the practitioner's id. */
export const profiles: Record<number, Profile> = {
  501: {
    jobTitle: nurse,
    bio: {
      en: 'Hélène has worked in family medicine for twelve years, first in Gaspé and now online. She likes clear plans: what we know, what we try first, and when to call again.\n\nOn days off she sings in a choir and loses at chess to her daughter.',
      fr: 'Hélène pratique en médecine familiale depuis douze ans, d’abord à Gaspé, et maintenant en ligne. Elle aime les plans clairs : ce que l’on sait, ce que l’on essaie d’abord et quand rappeler.\n\nLes jours de congé, elle chante dans une chorale et perd aux échecs contre sa fille.',
    },
    languages: ['en', 'fr'],
    appointmentTypes: primaryCare,
    gender: 'woman',
    backgrounds: ['caucasian'],
    interests: ['trauma_informed_care'],
  },
  502: {
    jobTitle: { en: 'Family physician', fr: 'Médecin de famille' },
    bio: {
      en: 'Daniel sees people of every age, and has a soft spot for sleep and headaches.',
      fr: 'Daniel reçoit des gens de tous âges et s’intéresse de près au sommeil et aux maux de tête.',
    },
    languages: ['en'],
    appointmentTypes: primaryCare,
    gender: 'man',
    backgrounds: ['black'],
    interests: ['neurodiversity'],
  },
  503: {
    jobTitle: counsellor,
    bio: {
      en: 'Priya is a registered social worker. She helps people who carry too much at once: at work, at home, or in their own head. Expect small steps, and a good laugh now and then.',
      fr: 'Priya est travailleuse sociale agréée. Elle accompagne les personnes qui en portent trop à la fois : au travail, à la maison ou dans leur tête. Attendez-vous à de petits pas et, parfois, à un bon rire.',
    },
    languages: ['en', 'fr'],
    appointmentTypes: counselling,
    gender: 'woman',
    backgrounds: ['asian_and_pacific_islander'],
    interests: ['neurodiversity', 'trauma_informed_care'],
  },
  504: {
    jobTitle: counsellor,
    bio: {
      en: 'Marc-André works with couples, parents and new managers.',
      fr: 'Marc-André accompagne les couples, les parents et les nouveaux gestionnaires.',
    },
    isCameraShy: true,
    languages: ['fr', 'en'],
    appointmentTypes: counselling,
    gender: 'man',
    backgrounds: ['caucasian'],
    interests: ['lgbtqia2s_plus'],
  },
  505: {
    jobTitle: { en: 'Registered dietitian', fr: 'Diététiste' },
    bio: {
      en: 'Fiona believes that a good meal starts with what is already in the cupboard.',
      fr: 'Pour Fiona, un bon repas commence avec ce qui se trouve déjà dans le garde-manger.',
    },
    languages: ['en', 'fr'],
    appointmentTypes: ['eap_dietitian_initial', 'eap_dietitian_fu'],
    gender: 'woman',
    backgrounds: ['not_disclosed'],
    interests: ['not_disclosed'],
  },
  506: {
    jobTitle: counsellor,
    languages: ['en', 'fr'],
    appointmentTypes: [...counselling, ...primaryCare],
    gender: 'man',
    backgrounds: ['not_disclosed'],
    interests: ['lgbtqia2s_plus', 'trauma_informed_care'],
  },
};
