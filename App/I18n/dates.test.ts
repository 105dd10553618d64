import { clock } from '../Platform/clock';
import { dayjs, timeAgo } from './dates';

jest.mock('./I18n', () => ({ I18n: { baseLocale: 'fr' } }));

test('French times are written as in Canada', () => {
  expect(dayjs('2030-01-05T08:05').format('LT')).toBe('8\u00a0h\u00a005');
  expect(dayjs('2030-01-05T08:05').format('LLL')).toBe('5 janvier 2030 8\u00a0h\u00a005');
});

test.each([
  ['2030-01-05T06:00:00', 'il y a 2 heures'],
  ['2030-01-05T08:00:20', 'il y a quelques secondes'],
  ['2030-01-05T11:00:00', 'il y a quelques secondes'],
])('at 8:00 UTC, the moment %s was "%s", even if the clock is behind', (moment, text) => {
  jest.spyOn(clock, 'now').mockReturnValue(Date.parse('2030-01-05T08:00:00Z'));
  expect(timeAgo(moment)).toBe(text);
});
