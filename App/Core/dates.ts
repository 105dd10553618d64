import { I18n } from '../I18n/I18n';

/** A date as members read it: "January 5, 2024". */
export const DISPLAY_DATE = 'LL';

/** A date as it is typed into forms, kept in the profile and sent: "2024-01-05". */
export const STORE_DATE = I18n.t('DateFormat');

/** "2024-01-05" as that day's midnight here, an invalid date when the text is none. */
export function convertStringToDate(text: string): Date {
  const [year, month, day] = text.split('-').map((part) => Number.parseInt(part, 10));
  const date = new Date(2000, 0, 1);
  // Not through the constructor: it takes the year 23 for 1923.
  date.setFullYear(year ?? Number.NaN, (month ?? Number.NaN) - 1, day ?? Number.NaN);
  return date;
}
