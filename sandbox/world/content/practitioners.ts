import type { Text } from './text';

export type Practitioner = {
  /** One number everywhere: in the schedules, the core data, the directory and the profiles. */
  id: number;
  givenName: string;
  familyName: string;
  jobTitle: Text;
  /** Absent for those who have no public profile. */
  bio?: Text;
  /** Skin, hair and clothes of the portrait; absent for those without a picture. */
  portrait?: [skin: string, hair: string, clothes: string];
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
    id: 7101,
    givenName: 'Amara',
    familyName: 'Okafor',
    jobTitle: nurse,
    bio: {
      en: 'Amara has worked in family medicine for twelve years, first in Halifax and now online. She likes clear plans: what we know, what we try first, and when to call again.\n\nOn days off she sings in a choir and loses at chess to her daughter.',
      fr: 'Amara pratique la médecine familiale depuis douze ans, d’abord à Halifax, et maintenant en ligne. Elle aime les plans clairs : ce que l’on sait, ce que l’on essaie d’abord et quand rappeler.\n\nLes jours de congé, elle chante dans une chorale et perd aux échecs contre sa fille.',
    },
    portrait: ['#8D5B3E', '#241C1A', '#27C595'],
    languages: ['en', 'fr'],
    appointmentTypes: primaryCare,
    gender: 'woman',
    backgrounds: ['black'],
    interests: ['trauma_informed_care'],
  },
  {
    id: 7102,
    givenName: 'Julien',
    familyName: 'Tremblay',
    jobTitle: { en: 'Family physician', fr: 'Médecin de famille' },
    bio: {
      en: 'Julien sees people of every age, and has a soft spot for sleep and headaches.',
      fr: 'Julien reçoit des gens de tous âges et s’intéresse de près au sommeil et aux maux de tête.',
    },
    portrait: ['#F0C3A0', '#8A5A32', '#103767'],
    languages: ['fr', 'en'],
    appointmentTypes: primaryCare,
    gender: 'man',
    backgrounds: ['caucasian'],
    interests: ['neurodiversity'],
  },
  {
    id: 7103,
    givenName: 'Priya',
    familyName: 'Nair',
    jobTitle: counsellor,
    bio: {
      en: 'Priya is a registered social worker. She helps people who carry too much at once: at work, at home, or in their own head. Expect small steps, and a good laugh now and then.',
      fr: 'Priya est travailleuse sociale agréée. Elle accompagne les personnes qui en portent trop à la fois : au travail, à la maison ou dans leur tête. Attendez-vous à de petits pas et, parfois, à un bon rire.',
    },
    portrait: ['#B97F57', '#1E1716', '#DD7146'],
    languages: ['en'],
    appointmentTypes: counselling,
    gender: 'woman',
    backgrounds: ['asian_and_pacific_islander'],
    interests: ['neurodiversity', 'trauma_informed_care'],
  },
  {
    id: 7104,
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
    id: 7105,
    givenName: 'Noor',
    familyName: 'Haddad',
    jobTitle: { en: 'Registered dietitian', fr: 'Diététiste' },
    bio: {
      en: 'Noor believes that a good meal starts with what is already in the cupboard.',
      fr: 'Pour Noor, un bon repas commence avec ce qui se trouve déjà dans le garde-manger.',
    },
    portrait: ['#D9A47C', '#5B4B8A', '#F4B942'],
    languages: ['en', 'fr'],
    appointmentTypes: ['eap_dietitian_initial', 'eap_dietitian_fu', ...primaryCare],
    gender: 'woman',
    backgrounds: ['not_disclosed'],
    interests: ['not_disclosed'],
  },
  {
    id: 7106,
    givenName: 'Robin',
    familyName: 'Clearwater',
    jobTitle: counsellor,
    portrait: ['#C68E63', '#2B211E', '#00B4BD'],
    languages: ['en'],
    appointmentTypes: counselling,
    gender: 'non_binary',
    backgrounds: ['indigenous_peoples'],
    interests: ['lgbtqia2s_plus', 'trauma_informed_care'],
  },
];

/** Ids come as numbers from some clients and as text from others. */
export const practitionerById = (id: unknown) => practitioners.find((one) => String(one.id) === String(id));
