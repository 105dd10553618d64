import { clock } from './clock';
import type { Reminder } from './localNotifications.types';

/** What the clock on the wall shows, wherever the phone is: year, month, day, hours and minutes. */
export type WallTime = [year: number, month: number, day: number, hours: number, minutes: number];

export const wallTimeOf = (date: Date): WallTime => [
  date.getFullYear(),
  date.getMonth(),
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
];

/**
 * When a reminder comes next. It is counted from the first time, since on the day when clocks are put forward there may be
 * no such time, and the days after must not keep what came instead.
 */
export function nextOccurrence([year, month, day, hours, minutes]: WallTime, repeat: Reminder['repeat']): Date {
  const step = repeat === 'day' ? 1 : 7;
  for (let days = 0; ; days += step) {
    const next = new Date(year, month, day + days, hours, minutes);
    if (next.getTime() > clock.now()) return next;
  }
}
