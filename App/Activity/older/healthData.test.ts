import { dayjs } from '../../I18n/dates';
import { storage } from '../../Platform/storage';
import {
  cleanupUnusedCache,
  getHealthKitCache,
  type HealthKitCache,
  HK_CACHE_KEY_NAME,
  limitCache,
  setHealthKitCache,
} from './healthCache';
import { transformDailyAnchoredWorkoutSamples, transformStepsCountSamplesToActivities } from './healthData';

const start = '2030-05-02T12:00:00.000Z';
const after = (seconds: number) => new Date(Date.parse(start) + seconds * 1000).toISOString();

test.each([
  [0.4, 1],
  [2.5, 3],
])('%d steps count as %d, and have the same id each time they are read', (value, steps) => {
  const samples = [{ startDate: start, endDate: after(60), value }];
  const [activity] = transformStepsCountSamplesToActivities(samples);
  expect(activity).toMatchObject({
    activity: 'steps',
    activity_time: start,
    metrics: [{ metric: 'steps', value: steps }],
  });
  expect(transformStepsCountSamplesToActivities(samples)).toEqual([activity]);
});

test('workouts are sent in metres and whole minutes, and only if they cover a distance', () => {
  const workout = { start, end: after(230), distance: 0.1, activityName: 'Running' };
  const data = [
    workout,
    { ...workout, end: after(30), activityName: 'Cycling' },
    { ...workout, distance: 0 },
    { ...workout, activityName: 'Walking' },
  ];
  const found = transformDailyAnchoredWorkoutSamples({ anchor: 'a7', data }, ['running', 'cycling']);
  expect(found.map(({ activity, metrics }) => [activity, ...metrics.map(({ value }) => value)])).toEqual([
    ['running', 161, 3],
    ['cycling', 161, 1],
  ]);
  expect(atob(found[0]?.unique_id ?? '')).toBe(`a7:Running:${start}:${after(230)}`);
});

describe('the cache of uploaded activities', () => {
  const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');
  const quarter = dayjs().subtract(3, 'month');
  const [edge, beyond] = [quarter.format('YYYY-MM-DD'), quarter.subtract(1, 'day').format('YYYY-MM-DD')];
  const ids = (count: number) => Array.from({ length: count }, (_, index) => `id-${index}`);

  test.each<[string, HealthKitCache, string[]]>([
    ['oldest first', { [daysAgo(1)]: ids(1), [daysAgo(2)]: ids(1) }, [daysAgo(2), daysAgo(1)]],
    ['the last three months', { [beyond]: ids(1), [edge]: ids(1) }, [edge]],
    ['up to the largest size', { [daysAgo(0)]: ids(1012) }, [daysAgo(0)]],
    ['no more than that', { [daysAgo(1)]: ids(1), [daysAgo(0)]: ids(1012) }, [daysAgo(0)]],
    ['none if one day is too large', { [daysAgo(0)]: ids(1013) }, []],
  ])('keeps the right days: %s', (_, cache, days) => {
    expect(Object.keys(limitCache(cache))).toEqual(days);
  });

  test('is still there after a restart, but entries of older versions are deleted', async () => {
    setHealthKitCache({ [daysAgo(0)]: ['a'] });
    await storage.set('healthKitActivitiesCache', '{}');
    await storage.set('healthKitActivitiesCache.v0', '{}');
    await cleanupUnusedCache();
    expect((await storage.keys()).filter((key) => key.startsWith('healthKit'))).toEqual([HK_CACHE_KEY_NAME]);
    expect(await getHealthKitCache()).toEqual({ [daysAgo(0)]: ['a'] });
  });
});
