import { listOf, tableOf, text } from '@tessarin/shape';
import { STORE_DATE } from '../../Core/dates';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { errors } from '../../Platform/errors';
import { storage } from '../../Platform/storage';

/** The ids of the activities that the wellness centre already has, for each day, such as "2024-06-14". */
export type HealthKitCache = Readonly<Record<string, readonly string[]>>;

const CACHE_FAMILY = 'healthKitActivitiesCache';
/** The version is part of the key, so that entries of other versions are ignored. */
export const HK_CACHE_KEY_NAME = `${CACHE_FAMILY}.v1`;

const MOST_IDS = 1012;

/** Removes the oldest days until the cache is small enough, and has none older than three months. */
export function limitCache(cache: HealthKitCache = {}): HealthKitCache {
  const oldest = dayjs(clock.now()).subtract(3, 'months').format(STORE_DATE);
  const days = Object.entries(cache).sort(([one], [other]) => (one < other ? -1 : 1));
  let count = days.reduce((sum, [, ids]) => sum + ids.length, 0);
  while (days[0] && (days[0][0] < oldest || count > MOST_IDS)) count -= days.shift()?.[1].length ?? 0;
  return Object.fromEntries(days);
}

export const setHealthKitCache = (cache: HealthKitCache): void =>
  void storage.set(HK_CACHE_KEY_NAME, JSON.stringify(limitCache(cache))).catch(errors.captureException);

export async function getHealthKitCache(): Promise<HealthKitCache> {
  const kept = await storage.get(HK_CACHE_KEY_NAME);
  return limitCache(tableOf(listOf(text))(kept && JSON.parse(kept)));
}

export const clearHealthKitCache = () => storage.remove(HK_CACHE_KEY_NAME);

export async function cleanupUnusedCache(): Promise<void> {
  try {
    const unused = (await storage.keys()).filter((key) => key.startsWith(CACHE_FAMILY) && key !== HK_CACHE_KEY_NAME);
    if (unused.length === 0) return;
    await Promise.all(unused.map(storage.remove));
    errors.addBreadcrumb({
      category: 'tracker',
      level: 'info',
      message: 'AppleHealthKit cache was cleared',
      data: { removed: unused, current: HK_CACHE_KEY_NAME },
    });
  } catch (error) {
    errors.captureException(error);
  }
}
