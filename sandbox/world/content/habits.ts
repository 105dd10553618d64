import type { PictureName } from './drawings';
import type { Text } from './text';

export type CatalogueHabit = {
  id: string;
  title: Text;
  /** Markdown. */
  description: Text;
  picture: PictureName;
  /** Suggested moments for the habit, such as "After breakfast". */
  cues?: Text[];
  /** Whether the habit is only done now and then, and therefore not part of each day. */
  occasional?: boolean;
  /** The habit's entry in the content service. Some habits have none. */
  content?: { library: string[]; expert?: number };
};

type Topic = { id: string; title: Text; habits: CatalogueHabit[] };
/** These categories have the names that the well-being recommendations use. */
type Category = { id: string; title: Text; topics: Topic[] };

const onWaking: Text = { en: 'As soon as I get up', fr: 'Dès que je me lève' };
const afterBreakfast: Text = { en: 'After breakfast', fr: 'Après le déjeuner' };
const afterLunch: Text = { en: 'After lunch', fr: 'Après le dîner' };
const afterWork: Text = { en: 'When I close my laptop', fr: 'Quand je ferme mon ordinateur' };
const afterTeeth: Text = { en: 'After brushing my teeth', fr: 'Après m’être brossé les dents' };

export const habitCategories: Category[] = [
  {
    id: 'sleep',
    title: { en: 'Sleep', fr: 'Sommeil' },
    topics: [
      {
        id: 'evenings',
        title: { en: 'Quiet evenings', fr: 'Soirées calmes' },
        habits: [
          {
            id: 'phone-to-bed',
            title: { en: 'Put the phone to bed first', fr: 'Coucher d’abord le téléphone' },
            description: {
              en: 'Half an hour before you sleep, leave your phone **in another room**. An old alarm clock costs less than a bad night.',
              fr: 'Une demi-heure avant de dormir, laissez votre téléphone **dans une autre pièce**. Un vieux réveil coûte moins cher qu’une mauvaise nuit.',
            },
            picture: 'night',
            cues: [afterTeeth, { en: 'When the dishes are done', fr: 'Quand la vaisselle est faite' }],
            content: { library: ['bedtime', 'sleepMeditation'], expert: 502 },
          },
          {
            id: 'three-good-things',
            title: { en: 'Write down three good things', fr: 'Noter trois bonnes choses' },
            description: {
              en: 'Small ones count: a warm scarf, a green light, a joke. Write **three**, then turn off the lamp.',
              fr: 'Les petites comptent : un foulard chaud, un feu vert, une blague. Notez-en **trois**, puis éteignez la lampe.',
            },
            picture: 'book',
            cues: [afterTeeth],
            content: { library: ['creativity', 'bedtime'], expert: 503 },
          },
        ],
      },
      {
        id: 'mornings',
        title: { en: 'Better mornings', fr: 'De meilleurs matins' },
        habits: [
          {
            id: 'same-hour',
            title: { en: 'Get up at the same time', fr: 'Se lever à la même heure' },
            description: {
              en: 'Weekends too. After two weeks your body does it by itself.',
              fr: 'La fin de semaine aussi. Après deux semaines, le corps le fait de lui-même.',
            },
            picture: 'morning',
            cues: [onWaking],
            content: { library: ['bedtime'] },
          },
        ],
      },
    ],
  },
  {
    id: 'move',
    title: { en: 'Movement', fr: 'Mouvement' },
    topics: [
      {
        id: 'every-day',
        title: { en: 'A little every day', fr: 'Un peu chaque jour' },
        habits: [
          {
            id: 'lunch-walk',
            title: { en: 'Walk ten minutes after lunch', fr: 'Marcher dix minutes après le dîner' },
            description: {
              en: 'Once around the block wakes you up **better than a second coffee**. Rain is allowed.',
              fr: 'Un tour du pâté de maisons réveille **mieux qu’un deuxième café**. La pluie est permise.',
            },
            picture: 'run',
            cues: [afterLunch, { en: 'Before my first afternoon call', fr: 'Avant mon premier appel de l’après-midi' }],
            content: { library: ['briskWalk', 'firstFive', 'quietCardio'], expert: 501 },
          },
          {
            id: 'stretch',
            title: { en: 'Stretch for two minutes', fr: 'S’étirer deux minutes' },
            description: {
              en: 'Reach up, reach down, turn left, turn right. That is all.',
              fr: 'Vers le haut, vers le bas, à gauche, à droite. C’est tout.',
            },
            picture: 'stretch',
            cues: [onWaking, afterWork],
            content: { library: ['morningStretch', 'deskBreak'], expert: 501 },
          },
        ],
      },
      {
        id: 'outside',
        title: { en: 'Out of the door', fr: 'Dehors' },
        habits: [
          {
            id: 'bike-errand',
            title: { en: 'Take the bike for one errand', fr: 'Faire une commission à vélo' },
            description: {
              en: 'Once in a while, leave the car where it is.',
              fr: 'De temps en temps, laissez l’auto où elle est.',
            },
            picture: 'bike',
            cues: [{ en: 'On Saturday morning', fr: 'Le samedi matin' }],
            occasional: true,
            content: { library: ['quietCardio'] },
          },
        ],
      },
    ],
  },
  {
    id: 'stress',
    title: { en: 'Stress', fr: 'Stress' },
    topics: [
      {
        id: 'pauses',
        title: { en: 'Pauses', fr: 'Pauses' },
        habits: [
          {
            id: 'four-breaths',
            title: { en: 'Take four slow breaths', fr: 'Respirer lentement quatre fois' },
            description: {
              en: 'In for four, out for six. **Four times**, before you open your inbox.',
              fr: 'Inspirez sur quatre temps, expirez sur six. **Quatre fois**, avant d’ouvrir vos courriels.',
            },
            picture: 'breath',
            cues: [{ en: 'When I sit down at my desk', fr: 'Quand je m’assois à mon bureau' }, afterLunch],
            content: { library: ['slowBreaths', 'bodyScan', 'grounding'], expert: 503 },
          },
          {
            id: 'tea-without-screen',
            title: { en: 'Drink one tea without a screen', fr: 'Boire un thé sans écran' },
            description: {
              en: 'Five minutes, one cup, one window.',
              fr: 'Cinq minutes, une tasse, une fenêtre.',
            },
            picture: 'cup',
          },
        ],
      },
      {
        id: 'borders',
        title: { en: 'Where work ends', fr: 'Là où le travail s’arrête' },
        habits: [
          {
            id: 'tomorrow-list',
            title: { en: 'Write tomorrow’s list, then stop', fr: 'Écrire la liste de demain, puis arrêter' },
            description: {
              en: 'Three lines are enough. What is written down need not be carried home.',
              fr: 'Trois lignes suffisent. Ce qui est écrit n’a pas à être rapporté à la maison.',
            },
            picture: 'desk',
            cues: [afterWork],
            content: { library: ['burnoutStages', 'hardTalk'] },
          },
        ],
      },
    ],
  },
  {
    id: 'food',
    title: { en: 'Food', fr: 'Alimentation' },
    topics: [
      {
        id: 'drinks',
        title: { en: 'Drinks', fr: 'Boissons' },
        habits: [
          {
            id: 'water',
            title: { en: 'Start with a glass of water', fr: 'Commencer par un verre d’eau' },
            description: {
              en: 'Before the coffee. Your head will thank you by ten o’clock.',
              fr: 'Avant le café. Votre tête vous remerciera vers dix heures.',
            },
            picture: 'water',
            cues: [onWaking, afterBreakfast],
            content: { library: ['waterMyth', 'tenMinuteLunch'], expert: 505 },
          },
        ],
      },
      {
        id: 'meals',
        title: { en: 'Meals', fr: 'Repas' },
        habits: [
          {
            id: 'something-green',
            title: { en: 'Add something green', fr: 'Ajouter du vert' },
            description: {
              en: 'To any meal. Frozen peas count.',
              fr: 'À n’importe quel repas. Les pois surgelés comptent.',
            },
            picture: 'bowl',
            cues: [{ en: 'When I set the table', fr: 'Quand je mets la table' }],
            content: { library: ['tenMinuteLunch', 'lentilSoup'], expert: 505 },
          },
        ],
      },
    ],
  },
];

export const habitCatalogue = habitCategories.flatMap(({ topics }) => topics.flatMap(({ habits }) => habits));
