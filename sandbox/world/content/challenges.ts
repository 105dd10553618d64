import type { PictureName } from './drawings';
import type { Text } from './text';

/** Days are relative to the sandbox's start, so that there are always past, current and future challenges. */
export type Challenge = {
  id: string;
  startsIn: number;
  endsIn: number;
  activity?: 'steps' | 'running' | 'cycling' | 'swimming' | 'wheelchair' | 'yoga' | 'other';
  metric: 'steps' | 'distance_meters';
  title: Text;
  description: Text;
  broughtBy?: Text;
  picture: PictureName;
  /** The number of other participants, and the best score among them. */
  crowd: number;
  best: number;
};

export const challenges: Challenge[] = [
  {
    id: 'spring-steps',
    startsIn: -18,
    endsIn: 4,
    activity: 'steps',
    metric: 'steps',
    title: { en: 'Spring steps', fr: 'Les pas du printemps' },
    description: {
      en: 'Every step counts, even the ones to the coffee machine. Together we want to walk from Halifax to Vancouver.',
      fr: 'Chaque pas compte, même ceux qui mènent à la machine à café. Ensemble, nous voulons marcher de Halifax à Vancouver.',
    },
    broughtBy: { en: 'Fernhill Foods', fr: 'Aliments Fernhill' },
    picture: 'run',
    crowd: 63,
    best: 214_300,
  },
  {
    id: 'around-the-lake',
    startsIn: -3,
    endsIn: 11,
    activity: 'cycling',
    metric: 'distance_meters',
    title: { en: 'Once around the lake', fr: 'Le tour du lac' },
    description: {
      en: 'Ride as far as you like, on the road or in your living room. Lake Ontario is 1,146 kilometres around.',
      fr: 'Roulez aussi loin que vous voulez, sur la route ou dans votre salon. Le tour du lac Ontario fait 1\u00a0146 kilomètres.',
    },
    picture: 'bike',
    crowd: 17,
    best: 186_500,
  },
  {
    id: 'coast-to-coast',
    startsIn: -10,
    endsIn: 20,
    activity: 'steps',
    metric: 'steps',
    title: { en: 'From coast to coast', fr: 'D’un océan à l’autre' },
    description: {
      en: 'All employers, all provinces, one very long walk. Find out how far five thousand people get.',
      fr: 'Tous les employeurs, toutes les provinces, une très longue marche. Jusqu’où iront cinq mille personnes?',
    },
    broughtBy: { en: 'Tessarin', fr: 'Tessarin' },
    picture: 'sea',
    crowd: 5000,
    best: 198_700,
  },
  {
    id: 'lunch-swim',
    startsIn: -5,
    endsIn: 9,
    activity: 'swimming',
    metric: 'distance_meters',
    title: { en: 'Lunchtime lengths', fr: 'Longueurs du midi' },
    description: {
      en: 'The pool next door is quiet at noon. Every length counts.',
      fr: 'La piscine d’à côté est tranquille le midi. Chaque longueur compte.',
    },
    broughtBy: { en: 'Fernhill Foods', fr: 'Aliments Fernhill' },
    picture: 'morning',
    crowd: 5,
    best: 7200,
  },
  {
    id: 'soft-mornings',
    startsIn: 9,
    endsIn: 39,
    activity: 'yoga',
    metric: 'steps',
    title: { en: 'A month of gentle mornings', fr: 'Un mois de matins doux' },
    description: {
      en: 'Ten minutes of movement before breakfast. Starts soon: bring a colleague.',
      fr: 'Dix minutes de mouvement avant le déjeuner. Cela commence bientôt\u00a0: venez avec un ou une collègue.',
    },
    broughtBy: { en: 'Tessarin', fr: 'Tessarin' },
    picture: 'stretch',
    crowd: 8,
    best: 0,
  },
  {
    id: 'winter-light',
    startsIn: -150,
    endsIn: -120,
    activity: 'running',
    metric: 'distance_meters',
    title: { en: 'Chasing winter light', fr: 'À la poursuite de la lumière d’hiver' },
    description: {
      en: 'A run in daylight, three times a week, in the darkest month.',
      fr: 'Une course à la lumière du jour, trois fois par semaine, pendant le mois le plus sombre.',
    },
    picture: 'morning',
    crowd: 24,
    best: 142_000,
  },
  {
    id: 'first-thousand',
    startsIn: -520,
    endsIn: -490,
    metric: 'steps',
    title: { en: 'The first thousand', fr: 'Les mille premiers' },
    description: {
      en: 'A thousand steps more than usual, each day.',
      fr: 'Mille pas de plus que d’habitude, chaque jour.',
    },
    picture: 'sea',
    crowd: 12,
    best: 98_400,
  },
];

const names = [
  'Ana',
  'Bilal',
  'Chloé',
  'Dmitri',
  'Elsie',
  'Farah',
  'Gabriel',
  'Hana',
  'Isaac',
  'Jade',
  'Kofi',
  'Léa',
  'Mateo',
];
const initials = ['B.', 'C.', 'D.', 'L.', 'M.', 'P.', 'R.', 'S.', 'T.', 'V.', 'W.'];

/** The name of a colleague on the leaderboard. The two lists have no common divisor, so names rarely repeat. */
export const colleagueName = (number: number) =>
  `${names[number % names.length]} ${initials[number % initials.length]}`;
