import type { ImageSourcePropType } from 'react-native';
import { getImageAspectRatio } from '../Components/pictures/getImageAspectRatio';
import { AppConfig } from '../Config/AppConfig';
import { Images } from '../Themes';

type Pictures = Readonly<Record<string, unknown>>;

/** The brand's logo stands in for a picture that the app doesn't have. */
const pictureOf = (pictures: Pictures, iconName?: string | null) =>
  ((iconName && Object.hasOwn(pictures, iconName) && pictures[iconName]) || Images.logoBlue) as ImageSourcePropType;

/** The picture of a kind of care, by the icon name that the content service gives it. */
export const getServiceCategoryIcon = (iconName?: string | null) => pictureOf(Images.serviceCategories, iconName);

/** The one at the head of its own page. */
export const getCtaIcon = (iconName?: string | null) => pictureOf(Images.homeCta, iconName);

const PARTNER_LOGOS: readonly (string | undefined)[] = ['hingeHealth', 'somLogo'];

/** Partners' logos are words, and need more room than a sign. */
export function careIconSize(
  iconName: string | undefined,
  picture: ImageSourcePropType,
  height: number,
  wide = 2 * height,
) {
  if (PARTNER_LOGOS.includes(iconName)) return { width: 180, height: 56 };
  return { width: getImageAspectRatio(picture) > 1.5 ? wide : height, height };
}

type MicroAppCta = { action?: string; appId?: string; microAppProps?: object };

/** What the configuration says of a way to care that is an application of its own. */
export function getCtaAction(name: string): MicroAppCta {
  const actions: Readonly<Record<string, MicroAppCta>> = AppConfig.MICROAPPS_CONFIG ?? {};
  return (Object.hasOwn(actions, name) && actions[name]) || {};
}
