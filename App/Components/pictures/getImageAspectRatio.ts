import { Image, type ImageSourcePropType } from 'react-native';

type Size = { width: number; height: number };

/** The width of one of the app's pictures divided by its height. */
export function getImageAspectRatio(picture: ImageSourcePropType): number {
  // In browsers, an imported picture contains its size; on phones it is a number that has to be resolved.
  const { width, height } = typeof picture === 'number' ? Image.resolveAssetSource(picture) : (picture as Size);
  return width / height;
}

export default getImageAspectRatio;
