import type { ImageSourcePropType } from 'react-native';
import { Images } from '../Themes';

/** The picture of a kind of care, by the icon name that the content service gives it. */
export function getServiceCategoryIcon(iconName?: string | null): ImageSourcePropType {
  const pictures: Record<string, ImageSourcePropType | undefined> = Images.serviceCategories;
  return (iconName && Object.hasOwn(pictures, iconName) && pictures[iconName]) || Images.logoBlue;
}
