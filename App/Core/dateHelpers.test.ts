import { dayjs } from '../I18n/dates';
import { formatDateToISOString, makeDateRangeIterator, transformDateLimit } from './dateHelpers';

const midnight = (day: string) => dayjs(day).toISOString();

test.each<[string, Parameters<typeof makeDateRangeIterator>[0], string[]]>([
  [
    'two days and a half',
    { startDate: '2030-01-01', endDate: '2030-01-03T12:00' },
    ['2030-01-01', '2030-01-02', '2030-01-03', '2030-01-03T12:00'],
  ],
  [
    'half days',
    { startDate: '2030-05-01', endDate: '2030-05-02', interval: [12, 'hour'] },
    ['2030-05-01', '2030-05-01T12:00', '2030-05-02'],
  ],
  // One of these days has only 23 hours where daylight saving time begins.
  [
    'a week in March',
    { startDate: '2030-03-08', endDate: '2030-03-11' },
    ['2030-03-08', '2030-03-09', '2030-03-10', '2030-03-11'],
  ],
  ['a span that ends where it starts', { startDate: '2030-01-01', endDate: '2030-01-01' }, []],
])('%s is divided without gaps', (_, span, points) => {
  const pieces = points.slice(1).map((to, index) => [midnight(points[index] ?? ''), midnight(to)]);
  expect([...makeDateRangeIterator(span)]).toEqual(pieces);
});

test('an invalid date throws only when the first piece is requested', () => {
  const pieces = makeDateRangeIterator({ startDate: '', endDate: '2030-01-01' });
  expect(() => pieces.next()).toThrow('value is an invalid date');
  expect(() => formatDateToISOString(0)).toThrow('value is an invalid date');
  expect(() => transformDateLimit('2030-01-01', 'soon')).toThrow('inputs must be valid dates');
  expect(transformDateLimit('2030-01-02', '2030-01-01').format('D')).toBe('1');
});
