import type { Dayjs } from 'dayjs';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { clock } from '../Platform/clock';

/** Free times are stored by day under keys such as "05/31/2030", in the device's time zone. */
const DATE_FORMAT = 'MM/DD/YYYY';

export const PARTS_OF_DAY = { MORNING: 'morning', AFTERNOON: 'afternoon', EVENING: 'evening' } as const;
export type PartOfDay = (typeof PARTS_OF_DAY)[keyof typeof PARTS_OF_DAY];
export type DayParts<Slot> = Record<PartOfDay, Slot[]>;

/** The hour at which each part ends. */
export const PART_OF_DAY_END_HOUR = { MORNING: 12, AFTERNOON: 17, EVENING: 24 } as const;

type Moment = string | number | Date | Dayjs;

export const dayKeyOf = (moment: Moment): string => dayjs(moment).format(DATE_FORMAT);

export function dayOfKey(key: string): Dayjs {
  const [month = 1, day = 1, year = 1970] = key.split('/').map(Number);
  return dayjs(new Date(year, month - 1, day));
}

/** The app sends one request per day, so a period of years, which can only be a mistake, must be cut short. */
const MAX_DAYS = 100;

/** All days from the first to the last, both included. When clocks change, a day has 23 or 25 hours. */
export function createDays(first: Moment, last: Moment): Dayjs[] {
  const days: Dayjs[] = [];
  let day = dayjs(first).startOf('day');
  while (days.length < MAX_DAYS && day.valueOf() <= dayjs(last).valueOf()) {
    days.push(day);
    day = day.add(1, 'day').startOf('day');
  }
  return days;
}

/** The first day to offer. The member may open the question days after it was asked. */
export function firstDayOf(dateFrom = ''): Dayjs {
  const now = dayjs(clock.now());
  const from = dayjs(dateFrom);
  return from.isValid() && !from.isBefore(now, 'day') ? from : now;
}

export function partOfDay(moment: Moment): PartOfDay {
  const hour = dayjs(moment).hour();
  if (hour < PART_OF_DAY_END_HOUR.MORNING) return PARTS_OF_DAY.MORNING;
  return hour < PART_OF_DAY_END_HOUR.AFTERNOON ? PARTS_OF_DAY.AFTERNOON : PARTS_OF_DAY.EVENING;
}

type Starting = { start_at: string };

export function splitSlotsByDayPart<Slot extends Starting>(slots: readonly Slot[]): DayParts<Slot> {
  const parts: DayParts<Slot> = { morning: [], afternoon: [], evening: [] };
  for (const slot of slots) parts[partOfDay(slot.start_at)].push(slot);
  return parts;
}

/** Groups the slots by local day, such as "2030-05-31", in the order in which the days first appear. */
export function splitSlotsByDay<Slot extends Starting>(slots: readonly Slot[]): Map<string, Slot[]> {
  const days = new Map<string, Slot[]>();
  for (const slot of slots) {
    const day = dayjs(slot.start_at).format('YYYY-MM-DD');
    days.set(day, [...(days.get(day) ?? []), slot]);
  }
  return days;
}

/** Formats a moment for the scheduling services: "2030-05-01T00:00:00-04:00". */
export const withOffset = (moment: Moment): string => dayjs(moment).format('YYYY-MM-DDTHH:mm:ssZ');

/** French has only one time format, "14 h 30", so `english` is ignored there. */
export const timeText = (moment: Moment, english: string): string =>
  dayjs(moment).format(I18n.baseLocale === 'fr' ? 'LT' : english);

/** "EDT", or "HAE" in French. */
export function zoneName(moment: number): string {
  const parts = new Intl.DateTimeFormat(`${I18n.baseLocale}-CA`, { timeZoneName: 'short' }).formatToParts(moment);
  // The name comes last. iPhones split "GMT+1" into several parts.
  const first = parts.findIndex(({ type }) => type === 'timeZoneName');
  return parts
    .slice(first)
    .map(({ value }) => value)
    .join('');
}
