import { Image, type ImageStyle, type StyleProp } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { Images } from '../../Themes/images';
import { getImageAspectRatio } from './getImageAspectRatio';

/** The product's logo. Its width follows from its height. */
export const Logo = ({ height = 45, style }: { height?: number; style?: StyleProp<ImageStyle> }) => (
  <Image
    source={Images.logoBlue}
    alt={I18n.t('ProductName')}
    resizeMode="contain"
    style={[{ height, width: height * getImageAspectRatio(Images.logoBlue) }, style]}
  />
);
