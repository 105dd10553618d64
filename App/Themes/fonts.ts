import type { TextStyle } from 'react-native';
import { AppConfig } from '../Config/AppConfig';

const type = AppConfig.FONTS;

const size = {
  h1: 30,
  h2: 24,
  h3: 20,
  h4: 16,
  large: 18,
  regular: 14,
  small: 12,
  captionBold: 11,
  caption: 10,
};

const lineHeight = {
  h1: 36,
  h2: 29,
  h3: 24,
  h4: 19,
  large: 28,
  regular: 16,
  small: 14,
  tinyBold: 13,
  tiny: 12,
};

/**
 * Makes a text bold. On phones, each weight of our typefaces is a font with its own name. With `fontWeight` alone, an
 * iPhone would change nothing, and Android would use letters from another font.
 */
const bold: TextStyle =
  process.env.EXPO_OS === 'web' ? { fontWeight: 'bold' } : { fontFamily: type.button, fontWeight: 'normal' };

const style = {
  h1: { fontFamily: type.header, fontSize: size.h1, lineHeight: lineHeight.h1 },
  h2: { fontFamily: type.header, fontSize: size.h2, lineHeight: lineHeight.h2 },
  h3: { fontFamily: type.header, fontSize: size.h3, lineHeight: lineHeight.h3 },
  h4: { fontFamily: type.header, fontSize: size.h4, lineHeight: lineHeight.h4 },
  body: { fontFamily: type.light, fontSize: size.regular, lineHeight: lineHeight.regular },
  bodyLarge: { fontFamily: type.light, fontSize: size.large, lineHeight: lineHeight.large, fontWeight: '300' },
  bodyLargeBold: { fontFamily: type.base, fontSize: size.large, lineHeight: lineHeight.large, ...bold },
  bodySmall: { fontFamily: type.light, fontSize: size.small, lineHeight: lineHeight.small, fontWeight: '300' },
  bodySmallBold: { fontFamily: type.bold, fontSize: size.small, lineHeight: lineHeight.small, fontWeight: '500' },
  button: {
    fontFamily: type.button,
    fontSize: size.regular,
    lineHeight: lineHeight.regular,
    letterSpacing: 1.5,
    textTransform: 'uppercase',
  },
  caption: { fontFamily: type.base, fontSize: size.caption, lineHeight: lineHeight.tiny, fontWeight: 'normal' },
  captionBold: { fontFamily: type.bold, fontSize: size.captionBold, fontWeight: '500' },
  subheader: { fontFamily: type.base, fontSize: size.regular, lineHeight: lineHeight.regular },
  subheaderBold: { fontFamily: type.bold, fontSize: size.regular, lineHeight: lineHeight.regular },
} satisfies Record<string, TextStyle>;

export const Fonts = { type, size, lineHeight, style, bold };

export default Fonts;
