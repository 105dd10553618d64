import { convertStringToDate, STORE_DATE } from '../Core/dates';
import { dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';

/** "2012-02-29": a day of the calendar, written in full. */
export const isCalendarDay = (text: string): boolean => dayjs(convertStringToDate(text)).format(STORE_DATE) === text;

/** Who is younger has a profile within a parent's account. */
export const isOldEnough = (text: string): boolean =>
  dayjs(convertStringToDate(text)).isBefore(dayjs(clock.now()).subtract(14, 'year'));

/** Younger than 14: a parent's account holds their profile. A birthday today ends that. */
export const isChild = (text: string): boolean =>
  dayjs(convertStringToDate(text)).isAfter(dayjs(clock.now()).subtract(14, 'year'));
