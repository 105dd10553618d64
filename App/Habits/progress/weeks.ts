import { STORE_DATE } from '../../Core/dates';
import { dayjs } from '../../I18n/dates';

/**
 * All weeks from the first month to the last, as lists of seven days that begin with Monday. There are at least two
 * months.
 */
export function getWeeks(startDay: string, endDay: string): string[][] {
  const last = dayjs(endDay).endOf('month');
  const start = dayjs(startDay).startOf('month');
  const first = start.isBefore(last, 'month') ? start : last.subtract(1, 'month').startOf('month');
  const weeks = [];
  for (let monday = first.startOf('isoWeek'); !monday.isAfter(last); monday = monday.add(1, 'week')) {
    const from = monday;
    weeks.push(Array.from({ length: 7 }, (_, index) => from.add(index, 'day').format(STORE_DATE)));
  }
  return weeks;
}
