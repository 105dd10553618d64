import type { BodyPictures } from './resources.types';

/** Browsers can show the SVG files directly, which are sharp at any size. */
export const pictures: BodyPictures = {
  male: require('./resources/male.svg'),
  female: require('./resources/female.svg'),
  en: require('./resources/locale_en.svg'),
  fr: require('./resources/locale_fr.svg'),
  highlight: require('./resources/highlight.svg'),
};
