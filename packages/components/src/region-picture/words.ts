/** Texts for screen readers. */
const words = {
  en: {
    regions: 'Parts of the picture',
    howTo: 'Left and right arrows go from part to part, up and down through each, the space bar selects.',
    nextPart: 'Next part',
  },
  fr: {
    regions: 'Parties de l’image',
    howTo:
      'Les flèches gauche et droite vont de partie en partie, haut et bas parcourent chacune, la barre d’espace sélectionne.',
    nextPart: 'Partie suivante',
  },
};

export const wordsOf = (lang: string | undefined) => (lang === 'fr' ? words.fr : words.en);
