import { Image, type ImageSourcePropType } from 'react-native';

type Size = { width: number; height: number };

/** Width divided by height of one of the app's pictures. */
export function getImageAspectRatio(picture: ImageSourcePropType): number {
  // In a browser a picture says its own size; on phones it is a number that the system resolves.
  const { width, height } = typeof picture === 'number' ? Image.resolveAssetSource(picture) : (picture as Size);
  return width / height;
}

export default getImageAspectRatio;
