import { dayjs } from './dates';

jest.mock('./I18n', () => ({ I18n: { baseLocale: 'fr' } }));

test('French times are written as in Canada', () => {
  expect(dayjs('2030-01-05T08:05').format('LL, LT')).toBe('5 janvier 2030, 8\u00a0h\u00a005');
});
