import { convertStringToDate } from '../../Core/dates';
import type { DateChooserProps } from '../forms/DateChooser.types';

const digits = (value: number, length = 2) => String(value).padStart(length, '0');

/** A date or time as a browser's date field holds it. */
export function toText(date: Date, mode: DateChooserProps['mode']): string {
  return mode === 'time'
    ? `${digits(date.getHours())}:${digits(date.getMinutes())}`
    : `${digits(date.getFullYear(), 4)}-${digits(date.getMonth() + 1)}-${digits(date.getDate())}`;
}

/** What a browser's date field holds as a date. A time is one of the day given. */
export function toDate(text: string, mode: DateChooserProps['mode'], day: Date): Date | undefined {
  if (mode === 'time') {
    const [hours, minutes] = text.split(':').map(Number);
    if (hours === undefined || minutes === undefined) return;
    return new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes);
  }
  const date = convertStringToDate(text);
  // While a year is typed, the field holds the years 1, 19 and 198 before 1984.
  return date.getFullYear() > 999 ? date : undefined;
}
