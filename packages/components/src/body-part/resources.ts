import type { ImageSourcePropType } from 'react-native';

type Pictures = Readonly<Record<'male' | 'female' | 'en' | 'fr' | 'highlight', ImageSourcePropType>>;

/** Written by scripts/images.mjs from the drawings beside them. */
export const pictures: Pictures = {
  male: require('./resources/male.png'),
  female: require('./resources/female.png'),
  en: require('./resources/locale_en.png'),
  fr: require('./resources/locale_fr.png'),
  highlight: require('./resources/highlight.png'),
};
