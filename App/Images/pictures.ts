// Written by scripts/images.mjs.
import type { ImageSourcePropType } from 'react-native';

export const pictures = {
  'card-back': require('./card-back.png') as ImageSourcePropType,
  'card-front': require('./card-front.png') as ImageSourcePropType,
  ic_back: require('./ic_back.png') as ImageSourcePropType,
  ic_close: require('./ic_close.png') as ImageSourcePropType,
  ic_logo: require('./ic_logo.png') as ImageSourcePropType,
  ic_logo_dark: require('./ic_logo_dark.png') as ImageSourcePropType,
  logo_lockup: require('./logo_lockup.png') as ImageSourcePropType,
  logo_lockup_dark: require('./logo_lockup_dark.png') as ImageSourcePropType,
  logo_tessarin_brand: require('./logo_tessarin_brand.png') as ImageSourcePropType,
  logo_tessarin_brand_dark: require('./logo_tessarin_brand_dark.png') as ImageSourcePropType,
};
