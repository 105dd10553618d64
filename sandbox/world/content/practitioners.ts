import type { Text } from './text';

/** Colours of a drawn portrait. */
export type Portrait = { skin: string; hair: string; clothes: string; short?: boolean };

export type Practitioner = {
  /** One number everywhere: in the schedules, the core data, the directory and the profiles. */
  id: number;
  givenName: string;
  familyName: string;
  jobTitle: Text;
  /** Absent for those who have no public profile. */
  bio?: Text;
  /** Absent for those without a picture. */
  portrait?: Portrait;
  languages: string[];
  /** Kinds of appointment, as the schedules name them. */
  appointmentTypes: string[];
  gender: string;
  backgrounds: string[];
  interests: string[];
};

const nurse: Text = { en: 'Nurse practitioner', fr: 'Infirmière praticienne' };
const counsellor: Text = { en: 'Mental health specialist', fr: 'Spécialiste en santé mentale' };

const primaryCare = ['pc_initial_short', 'pc_initial_long', 'pc_fu_short', 'pc_fu_long'];
const counselling = ['eap_mhs_initial', 'eap_mhs_fu'];

export const practitioners: Practitioner[] = [
  {
    id: 301,
    givenName: 'Amara',
    familyName: 'Okafor',
    jobTitle: nurse,
    bio: {
      en: 'Amara has worked in family medicine for twelve years, first in Halifax and now online. She likes clear plans: what we know, what we try first, and when to call again.\n\nOn days off she sings in a choir and loses at chess to her daughter.',
      fr: 'Amara pratique la médecine familiale depuis douze ans, d’abord à Halifax, et maintenant en ligne. Elle aime les plans clairs : ce que l’on sait, ce que l’on essaie d’abord et quand rappeler.\n\nLes jours de congé, elle chante dans une chorale et perd aux échecs contre sa fille.',
    },
    portrait: { skin: '#8D5B3E', hair: '#241C1A', clothes: '#27C595' },
    languages: ['en', 'fr'],
    appointmentTypes: primaryCare,
    gender: 'woman',
    backgrounds: ['black'],
    interests: ['trauma_informed_care'],
  },
  {
    id: 302,
    givenName: 'Julien',
    familyName: 'Tremblay',
    jobTitle: { en: 'Family physician', fr: 'Médecin de famille' },
    bio: {
      en: 'Julien sees people of every age, and has a soft spot for sleep and headaches.',
      fr: 'Julien reçoit des gens de tous âges et s’intéresse de près au sommeil et aux maux de tête.',
    },
    portrait: { skin: '#F0C3A0', hair: '#8A5A32', clothes: '#103767', short: true },
    languages: ['fr', 'en'],
    appointmentTypes: primaryCare,
    gender: 'man',
    backgrounds: ['caucasian'],
    interests: ['neurodiversity'],
  },
  {
    id: 303,
    givenName: 'Priya',
    familyName: 'Nair',
    jobTitle: counsellor,
    bio: {
      en: 'Priya is a registered social worker. She helps people who carry too much at once: at work, at home, or in their own head. Expect small steps, and a good laugh now and then.',
      fr: 'Priya est travailleuse sociale agréée. Elle accompagne les personnes qui en portent trop à la fois : au travail, à la maison ou dans leur tête. Attendez-vous à de petits pas et, parfois, à un bon rire.',
    },
    portrait: { skin: '#B97F57', hair: '#1E1716', clothes: '#DD7146' },
    languages: ['en'],
    appointmentTypes: counselling,
    gender: 'woman',
    backgrounds: ['asian_and_pacific_islander'],
    interests: ['neurodiversity', 'trauma_informed_care'],
  },
  {
    id: 304,
    givenName: 'Samuel',
    familyName: 'Bouchard',
    jobTitle: counsellor,
    bio: {
      en: 'Samuel works with couples, parents and new managers.',
      fr: 'Samuel accompagne les couples, les parents et les nouveaux gestionnaires.',
    },
    languages: ['fr', 'en'],
    appointmentTypes: counselling,
    gender: 'man',
    backgrounds: ['caucasian'],
    interests: ['lgbtqia2s_plus'],
  },
  {
    id: 305,
    givenName: 'Noor',
    familyName: 'Haddad',
    jobTitle: { en: 'Registered dietitian', fr: 'Diététiste' },
    bio: {
      en: 'Noor believes that a good meal starts with what is already in the cupboard.',
      fr: 'Pour Noor, un bon repas commence avec ce qui se trouve déjà dans le garde-manger.',
    },
    portrait: { skin: '#D9A47C', hair: '#4A322A', clothes: '#F4B942' },
    languages: ['en', 'fr'],
    appointmentTypes: ['eap_dietitian_initial', 'eap_dietitian_fu', ...primaryCare],
    gender: 'woman',
    backgrounds: ['not_disclosed'],
    interests: ['not_disclosed'],
  },
  {
    id: 306,
    givenName: 'Robin',
    familyName: 'Clearwater',
    jobTitle: counsellor,
    portrait: { skin: '#C68E63', hair: '#2B211E', clothes: '#00B4BD', short: true },
    languages: ['en'],
    appointmentTypes: counselling,
    gender: 'non_binary',
    backgrounds: ['indigenous_peoples'],
    interests: ['lgbtqia2s_plus', 'trauma_informed_care'],
  },
];

/** Ids come as numbers from some clients and as text from others. */
export const practitionerById = (id: unknown) => practitioners.find((one) => String(one.id) === String(id));
