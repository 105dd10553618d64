// Written by scripts/images.mjs.
import type { ImageSourcePropType } from 'react-native';

export const pictures = {
  'card-back': require('./svg/card-back.svg') as ImageSourcePropType,
  'card-front': require('./svg/card-front.svg') as ImageSourcePropType,
  ic_back: require('./svg/ic_back.svg') as ImageSourcePropType,
  ic_close: require('./svg/ic_close.svg') as ImageSourcePropType,
  ic_logo: require('./svg/ic_logo.svg') as ImageSourcePropType,
  ic_logo_dark: require('./svg/ic_logo_dark.svg') as ImageSourcePropType,
  logo_lockup: require('./svg/logo_lockup.svg') as ImageSourcePropType,
  logo_lockup_dark: require('./svg/logo_lockup_dark.svg') as ImageSourcePropType,
  logo_tessarin_brand: require('./svg/logo_tessarin_brand.svg') as ImageSourcePropType,
  logo_tessarin_brand_dark: require('./svg/logo_tessarin_brand_dark.svg') as ImageSourcePropType,
};
