import { dayjs } from './dates';

jest.mock('./I18n', () => ({ I18n: { baseLocale: 'fr' } }));

test('French times are written as in Canada', () => {
  expect(dayjs('2030-01-05T08:05').format('LT')).toBe('8\u00a0h\u00a005');
  expect(dayjs('2030-01-05T08:05').format('LLL')).toBe('5 janvier 2030 8\u00a0h\u00a005');
});
