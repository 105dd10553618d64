import type { Area } from '../wellBeing';
import type { Text } from './text';

export type ScoreRange = 'low' | 'mid' | 'high';

export const progressAdvice: Record<ScoreRange, Text> = {
  low: {
    en: 'These weeks are **heavy**, and you took the time to say so. That is a good first step.',
    fr: 'Ces semaines sont **lourdes**, et vous avez pris le temps de le dire. C’est un bon premier pas.',
  },
  mid: {
    en: 'You are **on your way**. A little care for yourself now goes a long way.',
    fr: 'Vous êtes **en bonne voie**. Prendre un peu soin de vous dès maintenant fait déjà une différence.',
  },
  high: {
    en: 'You are doing **well**. Keep up what helps you, even on busy days.',
    fr: 'Vous allez **bien**. Gardez ce qui vous aide, même les jours chargés.',
  },
};

export const comparison: Text = {
  en: 'Scores move with the seasons, with work and with sleep. Compare yourself with **your own last score** first.',
  fr: 'Les résultats varient avec les saisons, le travail et le sommeil. Comparez-vous d’abord à **votre dernier résultat**.',
};

type Focus = {
  advice: Text;
  habits: { category: string; title: Text };
  articles: { category: string; subcategory?: string };
};

export const focusAdvice: Record<Area, Focus> = {
  mood: {
    advice: {
      en: 'Low spirits lift in small steps. Pick one thing that you liked as a child.',
      fr: 'Le moral remonte à petits pas. Choisissez une chose que vous aimiez dans votre enfance.',
    },
    habits: {
      category: 'sleep',
      title: { en: 'Habits for brighter days', fr: 'Des habitudes pour des jours plus clairs' },
    },
    articles: { category: 'Mindfulness', subcategory: 'Mood' },
  },
  stress: {
    advice: {
      en: 'Your head carries a lot. Give it four quiet minutes a day, always at the same time.',
      fr: 'Votre tête porte beaucoup. Offrez-lui quatre minutes de calme par jour, toujours à la même heure.',
    },
    habits: { category: 'stress', title: { en: 'Habits against stress', fr: 'Des habitudes contre le stress' } },
    articles: { category: 'Work', subcategory: 'Balance' },
  },
  move: {
    advice: {
      en: 'You need no gym. Ten minutes outside after lunch change an afternoon.',
      fr: 'Nul besoin d’un gym. Dix minutes dehors après le dîner changent un après-midi.',
    },
    habits: { category: 'move', title: { en: 'Habits that move you', fr: 'Des habitudes qui font bouger' } },
    articles: { category: 'Training', subcategory: 'Cardio' },
  },
  sleep: {
    advice: {
      en: 'Better nights make everything else easier. Start with the time you get up.',
      fr: 'De meilleures nuits rendent tout le reste plus facile. Commencez par l’heure du lever.',
    },
    habits: { category: 'sleep', title: { en: 'Habits for better sleep', fr: 'Des habitudes pour mieux dormir' } },
    articles: { category: 'Mindfulness', subcategory: 'Sleep' },
  },
  interest: {
    advice: {
      en: 'When nothing tempts you, do something small with somebody else.',
      fr: 'Quand rien ne vous tente, faites une petite chose avec quelqu’un.',
    },
    habits: { category: 'move', title: { en: 'Habits that wake you up', fr: 'Des habitudes qui réveillent' } },
    articles: { category: 'Mindfulness' },
  },
};

export const talkToUs = {
  advice: {
    en: 'You don’t have to carry this alone. One of our specialists can talk with you this week.',
    fr: 'Vous n’avez pas à porter cela sans aide. L’un de nos spécialistes peut vous parler cette semaine.',
  },
  action: { en: 'Talk to a specialist', fr: 'Parler à un spécialiste' },
};

export const toolkits = {
  advice: {
    en: 'The toolkits of the Mind tab take ten minutes at a time, and wait for you in between.',
    fr: 'Les trousses de l’onglet Esprit prennent dix minutes à la fois et vous attendent entre-temps.',
  },
  action: { en: 'See the toolkits', fr: 'Voir les trousses' },
};
