import { getWeeks } from './weeks';

test.each([
  ['that began this month, which also include last month', '2024-03-20', '2024-03-21', 9, '2024-01-29', '2024-03-31'],
  ['that began last year', new Date(2023, 10, 30, 23).toISOString(), '2024-01-02', 14, '2023-10-30', '2024-02-04'],
])('the weeks of a habit %s', (_, startDay, endDay, count, first, last) => {
  const weeks = getWeeks(startDay, endDay);
  expect([weeks.length, weeks[0]?.[0], weeks.at(-1)?.at(-1)]).toEqual([count, first, last]);
  expect(new Set(weeks.flat()).size).toBe(count * 7);
});
