/** Calendar days as strings, such as "2030-05-01". */

export const DAY_MS = 86_400_000;

export const isDay = (text: unknown): text is string =>
  typeof text === 'string' && /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text));

export const addDays = (day: string, count: number) =>
  new Date(Date.parse(day) + count * DAY_MS).toISOString().slice(0, 10);

export const weekdayOf = (day: string) => (new Date(day).getUTCDay() + 6) % 7;

/** The Monday of this day's week. */
export const mondayOf = (day: string) => addDays(day, -weekdayOf(day));

/** The day in the sandbox's time zone, which is also the members'. */
export const dayOf = (time: number) =>
  new Date(time - new Date(time).getTimezoneOffset() * 60_000).toISOString().slice(0, 10);
export const today = () => dayOf(Date.now());

/** All days from the first to the last, but at most ten years. */
export function daysBetween(from: string, to: string): string[] {
  const count = Math.floor((Date.parse(to) - Date.parse(from)) / DAY_MS) + 1;
  return Array.from({ length: Math.min(Math.max(count, 0), 3660) }, (_, index) => addDays(from, index));
}
