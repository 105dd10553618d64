import type { ImageSourcePropType } from 'react-native';

/** The two bodies, the labels in each language, and the highlight of a selected part. */
export type BodyPictures = Readonly<Record<'male' | 'female' | 'en' | 'fr' | 'highlight', ImageSourcePropType>>;
