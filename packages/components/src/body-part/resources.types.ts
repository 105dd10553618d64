import type { ImageSourcePropType } from 'react-native';

/** The bodies, the words beside them, and the mark of a selected part. */
export type BodyPictures = Readonly<Record<'male' | 'female' | 'en' | 'fr' | 'highlight', ImageSourcePropType>>;
