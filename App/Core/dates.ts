import { I18n } from '../I18n/I18n';

/** The format in which members read dates: "January 5, 2024". */
export const DISPLAY_DATE = 'LL';

/** The format in which dates are typed, stored and sent: "2024-01-05". */
export const STORE_DATE = I18n.t('DateFormat');

/** Converts "2024-01-05" into midnight of that day in the local time zone. Other texts give an invalid date. */
export function convertStringToDate(text: string): Date {
  const [year, month, day] = text.split('-').map((part) => Number.parseInt(part, 10));
  const date = new Date(2000, 0, 1);
  // The constructor would turn the year 23 into 1923.
  date.setFullYear(year ?? Number.NaN, (month ?? Number.NaN) - 1, day ?? Number.NaN);
  return date;
}
