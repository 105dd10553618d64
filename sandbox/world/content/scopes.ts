import { entryId, type Text } from './text';

type Scope = { title: Text; examples: Text[]; note?: Text };

const physicalHealth = entryId('physicalHealthScope');

/** Pages that explain what a service can help with. Most of these ids are in the app's settings. */
export const scopeIds = {
  physicalHealth,
  mentalHealth: '1wvZBHGHZmNMYDMXacAg1l',
  legal: '6umJFnmpky75aXPo5mzFvg',
  financial: '1xLhlb7gTPfuKtMBw7W7zP',
  familyRelationships: '3cKL61ddlWAhKAg3NtrNwH',
  workCareer: '2Zoic7sOpSZuFpne8TchhM',
};

const mentalHealth: Scope = {
  title: { en: 'Stress and well-being', fr: 'Stress et bien-être' },
  examples: [
    { en: 'Worry, low spirits, trouble sleeping', fr: 'Inquiétude, moral bas, troubles du sommeil' },
    { en: 'Grief and separation', fr: 'Deuil et séparation' },
    { en: 'Alcohol and other substances', fr: 'Alcool et autres substances' },
  ],
};

const emergency: Scope = {
  title: { en: 'Do you need help right now?', fr: 'Avez-vous besoin d’aide tout de suite?' },
  examples: [
    { en: 'In danger: call 911', fr: 'En danger : appelez le 911' },
    {
      en: 'Thoughts of suicide: call or text 988, day and night',
      fr: 'Idées suicidaires : appelez ou textez le 988, jour et nuit',
    },
  ],
  note: {
    en: 'Our care team answers messages as fast as it can, and cannot send help to your door.',
    fr: 'Notre équipe de soins répond aux messages le plus vite possible, mais ne peut pas envoyer de secours chez vous.',
  },
};

export const scopes: Record<string, Scope> = {
  [scopeIds.physicalHealth]: {
    title: { en: 'Physical health', fr: 'Santé physique' },
    examples: [
      { en: 'Colds, allergies, skin rashes', fr: 'Rhumes, allergies, éruptions cutanées' },
      { en: 'Prescription renewals', fr: 'Renouvellements d’ordonnance' },
      { en: 'Back pain, headaches, a strange mole', fr: 'Maux de dos, maux de tête, un grain de beauté étrange' },
    ],
    note: {
      en: 'For chest pain, trouble breathing or a bad injury, call 911.',
      fr: 'En cas de douleur à la poitrine, de difficulté à respirer ou de blessure grave, appelez le 911.',
    },
  },
  [scopeIds.mentalHealth]: mentalHealth,
  '3nLyhZFmWlNt6EjK4w9ixl': mentalHealth,
  [scopeIds.legal]: {
    title: { en: 'Legal matters', fr: 'Questions juridiques' },
    examples: [
      { en: 'Leases and neighbours', fr: 'Baux et voisinage' },
      { en: 'Wills and mandates', fr: 'Testaments et mandats' },
      { en: 'Separation and custody', fr: 'Séparation et garde des enfants' },
    ],
  },
  [scopeIds.financial]: {
    title: { en: 'Money matters', fr: 'Questions financières' },
    examples: [
      { en: 'A budget that holds', fr: 'Un budget qui tient' },
      { en: 'Debts and credit', fr: 'Dettes et crédit' },
      { en: 'Retirement', fr: 'Retraite' },
    ],
  },
  [scopeIds.familyRelationships]: {
    title: { en: 'Family and relationships', fr: 'Famille et relations' },
    examples: [
      { en: 'Arguments that keep coming back', fr: 'Disputes qui reviennent' },
      { en: 'Parenting, from diapers to driving', fr: 'Éducation, des couches au permis de conduire' },
      { en: 'Care for elders', fr: 'Soins aux aînés' },
    ],
  },
  [scopeIds.workCareer]: {
    title: { en: 'Work and career', fr: 'Travail et carrière' },
    examples: [
      { en: 'Conflict with a colleague or manager', fr: 'Conflit avec un collègue ou un gestionnaire' },
      { en: 'Back to work after an absence', fr: 'Retour au travail après une absence' },
      { en: 'A new direction', fr: 'Une nouvelle direction' },
    ],
  },
  '4DGYCsyvCItRtD1nLBBuVj': {
    title: { en: 'How trackers work', fr: 'Comment fonctionnent les moniteurs' },
    examples: [
      {
        en: 'Connect yours once; your active minutes follow by themselves',
        fr: 'Connectez le vôtre une fois; vos minutes d’activité suivent d’elles-mêmes',
      },
      { en: 'Data can take up to a day to arrive', fr: 'Les données peuvent prendre jusqu’à une journée pour arriver' },
      { en: 'Your employer never sees them', fr: 'Votre employeur ne les voit jamais' },
    ],
  },
  '324QkTeAtq1GEX9owYyywQ': emergency,
  '3oKwkTudQxGGDnLuxjy2OR': emergency,
};
