import { clock } from './clock';
import type { Reminder } from './localNotifications.types';

/** A local time without a time zone: year, month, day, hours and minutes. */
export type WallTime = [year: number, month: number, day: number, hours: number, minutes: number];

export const wallTimeOf = (date: Date): WallTime => [
  date.getFullYear(),
  date.getMonth(),
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
];

/**
 * The next time of a reminder. It is calculated from the first time, not the last: when clocks go forward, one reminder
 * may be moved to another hour, and later ones must not stay there.
 */
export function nextOccurrence([year, month, day, hours, minutes]: WallTime, repeat: Reminder['repeat']): Date {
  const step = repeat === 'day' ? 1 : 7;
  for (let days = 0; ; days += step) {
    const next = new Date(year, month, day + days, hours, minutes);
    if (next.getTime() > clock.now()) return next;
  }
}
