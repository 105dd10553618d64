import { convertStringToDate } from './dates';

test.each([
  ['2024-03-05', new Date(2024, 2, 5)],
  ['2024-3-5', new Date(2024, 2, 5)],
  ['2024-02-29', new Date(2024, 1, 29)],
])('%s is midnight of that day in the local time zone', (text, day) => {
  expect(convertStringToDate(text)).toEqual(day);
});

test('a two-digit year is not taken for one in the last century', () => {
  expect(convertStringToDate('0023-01-02').getFullYear()).toBe(23);
});

test.each(['"%s" is not a date', '2024', '2024-03', '2024-03-', 'soon'])('"%s" is no date', (text) => {
  expect(convertStringToDate(text).getTime()).toBeNaN();
});
