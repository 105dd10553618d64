import type { ComponentType } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from 'styled-components/native';
import type { ThemeColor } from '../../Themes/tenantThemes';
import { Glyph } from './Glyph';
import { RemoteSvg } from './RemoteSvg';
import type { DrawingProps } from './Svg.types';

/** A picture or component, and the variant that can draw it. */
export type IconSource =
  | { variant: 'image'; src: ImageSourcePropType }
  | { variant: 'svg'; src: ComponentType<DrawingProps> }
  | { variant: 'svgUrl' | 'material' | 'materialIcons' | 'ionicons'; src: string };

export type IconVariant = IconSource['variant'];

export type IconProps = {
  src: IconSource['src'];
  variant: IconVariant;
  size?: number;
  color?: ThemeColor;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export function Icon({ size = 20, color = 'darkText', style, testID, ...props }: IconProps) {
  const tint = useTheme().colors[color];
  const icon = props as IconSource;

  switch (icon.variant) {
    case 'image':
      return (
        <Image
          source={icon.src}
          resizeMode="contain"
          tintColor={tint}
          style={{ width: size, height: size }}
          testID={testID}
        />
      );
    case 'svg': {
      const Drawing = icon.src;
      return <Drawing fill="currentColor" color={tint} style={style} testID={testID} />;
    }
    case 'svgUrl':
      return <RemoteSvg uri={icon.src} size={size} color={tint} style={style} testID={testID} />;
    case 'material':
    case 'materialIcons':
    case 'ionicons':
      return <Glyph name={icon.src} size={size} color={tint} style={style} testID={testID} />;
    default:
      return null;
  }
}

export default Icon;
