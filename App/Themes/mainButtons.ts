import { Palette } from './palette';

/**
 * The colour of the main buttons in each edition, on a light page. It has a file of its own because the build reads it, too,
 * for the page that members see before the app (scripts/earlyPage), and can't load the themes.
 */
export const mainButtons = {
  qel: Palette.charcoal,
  northvale: Palette.firebrick,
  orlenza: Palette.navyBlue,
  rodevavuv: Palette.orlenzaBlue,
  brisko: Palette.mcKenzie,
};
