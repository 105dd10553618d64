import { convertStringToDate } from '../../Core/dates';
import type { DateChooserProps } from '../forms/DateChooser.types';

const digits = (value: number, length = 2) => String(value).padStart(length, '0');

/** Formats a date or time for a browser's date field. */
export function toText(date: Date, mode: DateChooserProps['mode']): string {
  return mode === 'time'
    ? `${digits(date.getHours())}:${digits(date.getMinutes())}`
    : `${digits(date.getFullYear(), 4)}-${digits(date.getMonth() + 1)}-${digits(date.getDate())}`;
}

/** Reads the value of a browser's date field. A time is combined with the given day. */
export function toDate(text: string, mode: DateChooserProps['mode'], day: Date): Date | undefined {
  if (mode === 'time') {
    const [hours, minutes] = text.split(':').map(Number);
    if (hours === undefined || minutes === undefined) return;
    return new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes);
  }
  const date = convertStringToDate(text);
  // While "1984" is typed, the field has the years 1, 19 and 198.
  return date.getFullYear() > 999 ? date : undefined;
}
