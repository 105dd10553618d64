import { clock } from '../../Platform/clock';
import { showScreen, testId } from '../../Store/testingScreens';
import { CompareChart } from './CompareChart';
import { softLine } from './curves';
import { FocusChart } from './FocusChart';
import { HistoricalLineChart } from './HistoricalLineChart';
import { generateScoreChart } from './scoreHistory';
import { getScoreRange, getScoreRangeData } from './scoreRanges';

const DAY = 86_400_000;
const daysAgo = (days: number) => new Date(clock.now() - days * DAY).toISOString().slice(0, 10);
const history = (count: number, every = 7) =>
  Array.from({ length: count }, (_, index) => ({ date: daysAgo(index * every), value: index % 101 }));

test.each([
  [0, { calculatedType: 'Low', percentage: 0 }],
  [50, { calculatedType: 'Low', percentage: 100 }],
  [51, { calculatedType: 'Mid', percentage: 0 }],
  [63, { calculatedType: 'Mid', percentage: 50 }],
  [100, { calculatedType: 'High', percentage: 100 }],
  [50.5, {}],
  [101, {}],
  [undefined, {}],
])('the range of a score of %s', (score, expected) => {
  expect(getScoreRangeData(score)).toEqual(expected);
});

test('the ratings of areas of life', () => {
  expect([0, 1, 2, 3, 4].map(getScoreRange)).toEqual(['LOW', 'LOW', 'MID', 'MID', 'HIGH']);
});

describe('the line of scores', () => {
  const at = (date: string) => ({ date, value: 60 });

  test('has only the newest score of each week', () => {
    // The Sunday, Wednesday and Monday of one week, and the Sunday before it.
    const chart = generateScoreChart(['2030-03-17', '2030-03-13', '2030-03-11', '2030-03-10'].map(at));
    const shown = chart.filter(({ textLabel }) => textLabel).map(({ x }) => new Date(x).toISOString().slice(0, 10));
    expect(shown).toEqual(['2030-03-17', '2030-03-10']);
  });

  test('starts at the bottom, a week before the first score', () => {
    const [score, before, start, ...more] = generateScoreChart([at(daysAgo(0))]);
    expect(score).toMatchObject({ y: 60, textLabel: 'Today' });
    expect(before).toEqual({ x: (score?.x ?? 0) - 7 * DAY, y: 0.5 });
    expect(start?.y).toBe(0.5);
    expect(more).toEqual([]);
  });

  test('never goes above or below its points', () => {
    const path = softLine([0, 100, 100, 0].map((y, index) => ({ x: index * 10, y })));
    const heights = [...path.matchAll(/[\d.-]+ ([\d.-]+)/g)].map(([, y]) => Number(y));
    expect(Math.max(...heights)).toBe(100);
    expect(Math.min(...heights)).toBe(0);
    expect(path).not.toContain('NaN');
  });
});

test.each([0, 1, 1000])('charts with %s points are drawn, and have a description', async (count) => {
  const breakdown = Object.fromEntries(
    Array.from({ length: count }, (_, index) => [index === 0 ? 'sleep' : `area${index}`, index % 5]),
  );
  const { page } = await showScreen(
    <>
      <HistoricalLineChart score_history={history(count)} population_average={61} />
      <FocusChart breakdown={breakdown} focus="sleep" />
      <CompareChart score={count || undefined} />
    </>,
  );
  const said = Array.from(page.querySelectorAll('[role="slider"]')).map((chart) =>
    chart.getAttribute('aria-valuetext'),
  );
  expect(said).toEqual(count === 0 ? [] : ['0, Today', 'Sleep: Poor']);
  expect(page.querySelectorAll(testId('historicalLineChart'))).toHaveLength(Math.min(count, 1));
});
