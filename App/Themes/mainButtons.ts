import { Palette } from './palette';

/**
 * The colour of the main buttons in each edition, on a light page. This is a separate file because the build can't load
 * the themes, but needs the colours for the page that members see before the app has loaded (scripts/earlyPage).
 */
export const mainButtons = {
  qel: Palette.charcoal,
  northvale: Palette.firebrick,
  orlenza: Palette.navyBlue,
  rodevavuv: Palette.orlenzaBlue,
  brisko: Palette.mcKenzie,
};
