import type { BodyPictures } from './resources.types';

/** scripts/images.mjs makes these from the SVG files in the same folder. */
export const pictures: BodyPictures = {
  male: require('./resources/male.png'),
  female: require('./resources/female.png'),
  en: require('./resources/locale_en.png'),
  fr: require('./resources/locale_fr.png'),
  highlight: require('./resources/highlight.png'),
};
