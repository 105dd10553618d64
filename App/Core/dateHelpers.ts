import { type Dayjs, dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';
import { convertStringToDate, STORE_DATE } from './dates';

/** Whatever the date library reads: its own dates, native ones and ISO texts. */
export type DateValue = Dayjs | Date | string | number | null | undefined;

/** "2012-02-29": a day of the calendar, written in full. */
export const isCalendarDay = (text: string): boolean => dayjs(convertStringToDate(text)).format(STORE_DATE) === text;

/** Who is younger has a profile within a parent's account. */
export const isOldEnough = (text: string): boolean =>
  dayjs(convertStringToDate(text)).isBefore(dayjs(clock.now()).subtract(14, 'year'));

/** Younger than 14: a parent's account holds their profile. A birthday today ends that. */
export const isChild = (text: string): boolean =>
  dayjs(convertStringToDate(text)).isAfter(dayjs(clock.now()).subtract(14, 'year'));

export const isDateValid = (value: DateValue): boolean => Boolean(value) && dayjs(value).isValid();

export function formatDateToISOString(value: DateValue): string {
  if (!isDateValid(value)) throw new RangeError('value is an invalid date');
  return dayjs(value).toISOString();
}

/** The earlier one. */
export function transformDateLimit(one: DateValue, other: DateValue): Dayjs {
  if (!isDateValid(one) || !isDateValid(other)) throw new RangeError('inputs must be valid dates');
  return dayjs(dayjs(one).isAfter(other) ? other : one);
}

type Interval = [amount: number, unit: 'hour' | 'day' | 'week' | 'month'];
type Span = { startDate: DateValue; endDate: DateValue; interval?: Interval };
type Piece = [from: string, to: string];

/** Cuts a span into pieces that follow each other, the last as long as what is left. A day goes on to the same time of the next one, also when clocks change. */
export function* makeDateRangeIterator({ startDate, endDate, interval = [1, 'day'] }: Span): Generator<Piece> {
  const end = dayjs(formatDateToISOString(endDate));
  let from = dayjs(formatDateToISOString(startDate));
  while (from.isBefore(end)) {
    const next = from.add(...interval);
    const to = next.isAfter(end) ? end : next;
    yield [from.toISOString(), to.toISOString()];
    from = to;
  }
}

/** One piece after the other. */
export async function mapDateRangeAsync(span: Span, step: (piece: Piece) => Promise<unknown>): Promise<void> {
  for (const piece of makeDateRangeIterator(span)) await step(piece);
}
