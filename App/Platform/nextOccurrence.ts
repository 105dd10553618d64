import { clock } from './clock';

/** When a reminder comes next: at the same time on the clock, also when daylight saving begins or ends in between. */
export function nextOccurrence(first: Date, repeat: 'day' | 'week'): Date {
  const next = new Date(first);
  while (next.getTime() <= clock.now()) next.setDate(next.getDate() + (repeat === 'day' ? 1 : 7));
  return next;
}
