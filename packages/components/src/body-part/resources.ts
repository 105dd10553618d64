import type { BodyPictures } from './resources.types';

/** Written by scripts/images.mjs from the drawings beside them. */
export const pictures: BodyPictures = {
  male: require('./resources/male.png'),
  female: require('./resources/female.png'),
  en: require('./resources/locale_en.png'),
  fr: require('./resources/locale_fr.png'),
  highlight: require('./resources/highlight.png'),
};
