import { type Dayjs, dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';
import { convertStringToDate, STORE_DATE } from './dates';

/** All values that the date library accepts: its own dates, native ones and ISO texts. */
export type DateValue = Dayjs | Date | string | number | null | undefined;

/** Whether the text is an existing day in the form "2012-02-29". */
export const isCalendarDay = (text: string): boolean => dayjs(convertStringToDate(text)).format(STORE_DATE) === text;

/** Whether the person is at least 14. Younger people have a profile in a parent's account. */
export const isOldEnough = (text: string): boolean =>
  dayjs(convertStringToDate(text)).isBefore(dayjs(clock.now()).subtract(14, 'year'));

/** Whether the person is under 14 and has a profile in a parent's account. From the 14th birthday on, this is false. */
export const isChild = (text: string): boolean =>
  dayjs(convertStringToDate(text)).isAfter(dayjs(clock.now()).subtract(14, 'year'));

export const isDateValid = (value: DateValue): boolean => Boolean(value) && dayjs(value).isValid();

export function formatDateToISOString(value: DateValue): string {
  if (!isDateValid(value)) throw new RangeError('value is an invalid date');
  return dayjs(value).toISOString();
}

/** The earlier of two dates. */
export function transformDateLimit(one: DateValue, other: DateValue): Dayjs {
  if (!isDateValid(one) || !isDateValid(other)) throw new RangeError('inputs must be valid dates');
  return dayjs(dayjs(one).isAfter(other) ? other : one);
}

type Interval = [amount: number, unit: 'hour' | 'day' | 'week' | 'month'];
type Span = { startDate: DateValue; endDate: DateValue; interval?: Interval };
type Piece = [from: string, to: string];

/**
 * Divides a period into consecutive pieces; the last one may be shorter. A day lasts until the same time on the next
 * one, even when daylight saving time begins or ends.
 */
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

/** Runs the step for one piece after the other. Nothing uses this yet. */
export async function mapDateRangeAsync(span: Span, step: (piece: Piece) => Promise<unknown>): Promise<void> {
  for (const piece of makeDateRangeIterator(span)) await step(piece);
}
