import type { ImageSourcePropType } from 'react-native';
import { getImageAspectRatio } from '../Components/pictures/getImageAspectRatio';
import { AppConfig } from '../Config/AppConfig';
import { Images } from '../Themes';

type Pictures = Readonly<Record<string, unknown>>;

/** Falls back to the brand's logo when the app doesn't have the picture. */
const pictureOf = (pictures: Pictures, iconName?: string | null) =>
  ((iconName && Object.hasOwn(pictures, iconName) && pictures[iconName]) || Images.logoBlue) as ImageSourcePropType;

/** The picture of a care category on its tile. The content service names the icon. */
export const getServiceCategoryIcon = (iconName?: string | null) => pictureOf(Images.serviceCategories, iconName);

/** The picture of a care category at the top of its page. */
export const getCtaIcon = (iconName?: string | null) => pictureOf(Images.homeCta, iconName);

const PARTNER_LOGOS: readonly (string | undefined)[] = ['hingeHealth', 'somLogo'];

/** Partners' logos are words, and need more room than an icon. */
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

/** The configuration of a kind of care that is a separate web application. */
export function getCtaAction(name: string): MicroAppCta {
  const actions: Readonly<Record<string, MicroAppCta>> = AppConfig.MICROAPPS_CONFIG ?? {};
  return (Object.hasOwn(actions, name) && actions[name]) || {};
}
