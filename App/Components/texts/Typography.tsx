import type { ComponentProps, ReactNode } from 'react';
import type { TextProps, TextStyle } from 'react-native';
import styled from 'styled-components/native';
import type { Theme, ThemeColor } from '../../Themes/tenantThemes';

type Fonts = Theme['fonts'];

const StyledBaseText = styled.Text<{ color?: ThemeColor; align?: TextStyle['textAlign'] }>`
  ${({ theme, color }) => color && theme.colors[color] && `color: ${theme.colors[color]};`}
  text-align: ${({ align }) => align ?? 'auto'};
  z-index: 1;
`;

/** On phones, bold text needs a different font family, see `Fonts.bold`. */
const isFace = (more: string) => process.env.EXPO_OS !== 'web' && more === 'font-weight: bold;';

const textPart = (
  family: keyof Fonts['fontTypes'],
  size: keyof Fonts['fontSize'],
  lineHeight: keyof Fonts['lineHeight'],
  more = '',
) => styled(StyledBaseText)`
  font-family: ${({ theme }) => theme.fonts.fontTypes[isFace(more) ? 'button' : family]};
  font-size: ${({ theme }) => theme.fonts.fontSize[size]}px;
  line-height: ${({ theme }) => theme.fonts.lineHeight[lineHeight]}px;
  ${isFace(more) ? '' : more}
`;

export const StyledH1 = textPart('header', 'h1', 'h1');
export const StyledH2 = textPart('header', 'h2', 'h2');
export const StyledH3 = textPart('header', 'h3', 'h3');
export const StyledH4 = textPart('header', 'h4', 'h4');
export const StyledBodyLargeBold = textPart('base', 'large', 'large', 'font-weight: bold;');
export const StyledBodyLarge = textPart('light', 'large', 'large', 'font-weight: 300;');
export const StyledSubheaderBold = textPart('bold', 'regular', 'regular', 'font-weight: bold;');
export const StyledSubheader = textPart('base', 'regular', 'regular');
export const StyledBodyNormal = textPart('light', 'regular', 'regular');
export const StyledBodyNormalBold = textPart('bold', 'regular', 'regular');
export const StyledBodySmallBold = textPart('bold', 'small', 'small', 'font-weight: 500;');
export const StyledBodySmall = textPart('light', 'small', 'small', 'font-weight: 300;');
export const StyledCaptionBold = textPart('bold', 'captionBold', 'tinyBold', 'font-weight: bold;');
export const StyledCaption = textPart('base', 'caption', 'tiny');
export const StyledButtonText = textPart(
  'button',
  'regular',
  'regular',
  'letter-spacing: 1.5px; text-transform: uppercase;',
);
export const StyledLink = textPart('button', 'regular', 'regular', 'text-decoration-line: underline;');

const variants = {
  h1: StyledH1,
  h2: StyledH2,
  h3: StyledH3,
  h4: StyledH4,
  bodyLargeBold: StyledBodyLargeBold,
  bodyLarge: StyledBodyLarge,
  subheaderBold: StyledSubheaderBold,
  subheader: StyledSubheader,
  bodyNormal: StyledBodyNormal,
  bodyNormalBold: StyledBodyNormalBold,
  bodySmallBold: StyledBodySmallBold,
  bodySmall: StyledBodySmall,
  captionBold: StyledCaptionBold,
  caption: StyledCaption,
  buttonText: StyledButtonText,
  link: StyledLink,
};

export type TypographyVariant = keyof typeof variants;

/** Marks headings for screen readers, except texts without letters (large numbers) and texts with the role "none". */
const headings: Partial<Record<TypographyVariant, object>> = {
  h1: { role: 'heading', 'aria-level': 1 },
  h2: { role: 'heading', 'aria-level': 2 },
  h3: { role: 'heading', 'aria-level': 3 },
  h4: { role: 'heading', 'aria-level': 4 },
};

/** Titles are large already. If they grew with the other texts, long words would be wider than a small phone. */
const growth: Partial<Record<TypographyVariant, number>> = { h1: 1.2, h2: 1.35, h3: 1.5, h4: 1.7 };

const hasWords = (children: ReactNode) =>
  typeof children === 'number' || typeof children === 'string' ? /\p{L}/u.test(String(children)) : true;

/** Browsers handle Enter only on real links, so pressable text does it itself. */
const pressedByEnter = (onPress: TextProps['onPress']): object | undefined =>
  onPress && { onKeyDown: (event: KeyboardEvent) => event.key === 'Enter' && onPress(event as never) };

export type TypographyProps = ComponentProps<typeof StyledBaseText> & { variant?: TypographyVariant };

/** The text component for all themed screens. Colours are names from the theme, never values. */
export function Typography({ variant = 'bodyNormal', color = 'text', ...props }: TypographyProps) {
  const Text = variants[variant];
  const heading = props.role !== 'none' && hasWords(props.children) ? headings[variant] : undefined;
  return (
    <Text
      color={color}
      maxFontSizeMultiplier={growth[variant]}
      {...heading}
      {...pressedByEnter(props.onPress)}
      {...props}
    />
  );
}

export default Typography;
