import { css } from 'styled-components/native';
import { AppConfig } from '../Config/AppConfig';
import { mainButtons } from './mainButtons';
import { Metrics } from './metrics';
import { Palette } from './palette';

export const baseColors = {
  text: Palette.charcoal,
  darkText: Palette.charcoal,
  background: Palette.snow,
  /** For texts on `Colors.tabSelected` and `Colors.buttonPrimary`, which are the same in every edition. */
  textInverted: Palette.linen,
  lightGray: Palette.smoke,
  white: Palette.white,
  error: Palette.alert,
  success: Palette.peppermint,
  dim: Palette.dimGray,
  primaryTextDisabled: Palette.darkSlate,
  disabled: Palette.silver,
  primary: mainButtons.qel,
  primaryText: Palette.linen,
  secondary: Palette.charcoal,
  gradientStart: Palette.peach,
  gradientEnd: Palette.sky,
  accent: Palette.pumpkin,
  separateLine: Palette.smoke,
  elementsBg: Palette.white,
  elementsBorder: Palette.smoke,
  switchTrackColor: Palette.silver,
  tagBg: Palette.sky,
  patientMsgBg: Palette.linen,
  practitionerMsgBg: Palette.smoke,
  todayHeaderActionIcon: Palette.dimGray,
  clientCardBg: Palette.linen,
};

export type ThemeColor = keyof typeof baseColors;
type ThemeColors = Readonly<Record<ThemeColor, string>>;

/** CSS for use in the templates of styled components. */
export const shadows = {
  soft: css`
    shadow-color: #000000;
    shadow-offset: 0px 1px;
    shadow-opacity: 0.06;
    shadow-radius: 4px;
    elevation: 2;
  `,
  normal: css`
    shadow-color: #000000;
    shadow-offset: 0px 3px;
    shadow-opacity: 0.16;
    shadow-radius: 5px;
    elevation: 2;
  `,
  border: css`
    shadow-color: #000000;
    shadow-offset: 0px 0px;
    shadow-opacity: 0.2;
    shadow-radius: 1px;
  `,
};

export const baseTheme = {
  fonts: {
    fontTypes: AppConfig.FONTS,
    fontSize: { h1: 30, h2: 24, h3: 20, h4: 16, large: 18, regular: 14, small: 12, captionBold: 11, caption: 10 },
    lineHeight: { h1: 36, h2: 29, h3: 24, h4: 19, large: 20, regular: 16, small: 14, tinyBold: 13, tiny: 12 },
  },
  metrics: {
    baseMargin: 16,
    button: { width: 200, height: 48, small: 40 },
    borderRadius: { small: 8, medium: 20, large: 30 },
    statusBarHeight: Metrics.statusBarHeight,
  },
  shadows,
  isSmallScreen: false,
  isBigScreen: false,
};

export type Theme = typeof baseTheme & { name: string; colors: ThemeColors };

const theme = (name: string, colors: Partial<ThemeColors> = {}): Theme => ({
  name,
  ...baseTheme,
  colors: { ...baseColors, ...colors },
});

/** The colours that all dark themes share. Three themes keep the light page background. */
const darkColors = {
  text: Palette.linen,
  textInverted: Palette.charcoal,
  primaryText: Palette.charcoal,
  secondary: Palette.linen,
  elementsBg: Palette.darkSlate,
  elementsBorder: Palette.dimGray,
  tagBg: Palette.dirtyLinen,
  dim: Palette.linen,
  practitionerMsgBg: Palette.darkSlate,
  todayHeaderActionIcon: Palette.silver,
  clientCardBg: Palette.darkSlate,
};

export const qelLight = theme('Qel Light');

export const qelDark = theme('Qel Dark', {
  ...darkColors,
  background: Palette.charcoal,
  primary: Palette.linen,
  accent: Palette.peach,
});

const northvaleColors = { gradientStart: Palette.firebrick, gradientEnd: Palette.snow, patientMsgBg: Palette.blush };

export const northvaleLight = theme('Northvale Light', {
  ...northvaleColors,
  primary: mainButtons.northvale,
  accent: Palette.firebrick,
  clientCardBg: Palette.blush,
});

export const northvaleDark = theme('Northvale Dark', {
  ...darkColors,
  ...northvaleColors,
  primary: Palette.crimson,
  primaryText: Palette.linen,
  accent: Palette.crimson,
});

const orlenzaColors = { gradientStart: Palette.teal, patientMsgBg: Palette.lightBlue };

export const orlenzaLight = theme('Orlenza Light', {
  ...orlenzaColors,
  primary: mainButtons.orlenza,
  accent: Palette.navyBlue,
  clientCardBg: Palette.lightBlue,
});

export const orlenzaDark = theme('Orlenza Dark', {
  ...darkColors,
  ...orlenzaColors,
  primary: Palette.teal,
  accent: Palette.teal,
});

export const rodevavuvLight = theme('Orlenza US Light', {
  primary: mainButtons.rodevavuv,
  accent: Palette.orlenzaBlue,
  gradientStart: Palette.orlenzaBlue,
  gradientEnd: Palette.snow,
  patientMsgBg: Palette.lightBlue,
  clientCardBg: Palette.lightBlue,
});

export const rodevavuvDark = theme('Orlenza US Dark', {
  ...darkColors,
  primary: Palette.orlenzaYellow,
  primaryText: Palette.orlenzaBlue,
  secondary: Palette.orlenzaYellow,
  accent: Palette.orlenzaYellow,
  gradientStart: Palette.orlenzaYellow,
  gradientEnd: Palette.snow,
  patientMsgBg: Palette.lightBlue,
});

export const briskoLight = theme('brisko Light', { primary: mainButtons.brisko, accent: Palette.mcKenzie });

export const briskoDark = theme('brisko Dark', {
  ...darkColors,
  background: Palette.charcoal,
  primary: Palette.husk,
  accent: Palette.husk,
});

/** The keys are tenant id and colour scheme. */
export const tenantThemes: Readonly<Record<string, Theme>> = {
  qelLight,
  qelDark,
  northvaleLight,
  northvaleDark,
  orlenzaLight,
  orlenzaDark,
  rodevavuvLight,
  rodevavuvDark,
  briskoLight,
  briskoDark,
};
