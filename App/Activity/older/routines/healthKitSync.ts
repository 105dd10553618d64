import { type TrackerActivity, TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { type DateValue, makeDateRangeIterator, transformDateLimit } from '../../../Core/dateHelpers';
import { STORE_DATE } from '../../../Core/dates';
import { LoggerTypes } from '../../../Core/state/logger';
import { dayjs } from '../../../I18n/dates';
import { clock } from '../../../Platform/clock';
import { errors } from '../../../Platform/errors';
import { describeFailure } from '../../../Services/describeFailure';
import { call, delay, put, type Routine } from '../../../Store/effects';
import type { WellnessCenterTypes } from '../../state/older/wellnessCenterActions';
import { getHealthKitCache, type HealthKitCache, setHealthKitCache } from '../healthCache';
import { getAllActivitySamples, transformSamplesOptionsToAddMetricsParams } from '../healthData';
import { createWellnessCenter } from './service';

const TRIES = 3;
const PAUSE_MILLISECONDS = 500;
const BATCH_SIZE = 100;

type Upload = Pick<
  ReturnType<typeof WellnessCenterTypes.addMetricsTracker>,
  'trackerName' | 'trackerActivities' | 'fromDate' | 'toDate'
>;

/** Trying again is safe, because the service counts each activity only once. */
function* upload(metrics: Upload): Routine {
  for (let tries = 1; ; tries += 1) {
    try {
      const { Users } = yield* createWellnessCenter();
      return void (yield* call(Users.addUsersTrackerMetric, metrics));
    } catch (error) {
      if (tries === TRIES) throw error;
      yield* delay(PAUSE_MILLISECONDS);
    }
  }
}

export function* addMetricsTracker(action: ReturnType<typeof WellnessCenterTypes.addMetricsTracker>): Routine {
  const { trackerName, trackerActivities, fromDate, toDate, syncDate, callback } = action;
  const extra = { trackerName, fromDate, toDate, syncDate };
  const warn = (message: string, more?: object) =>
    errors.captureMessage(message, { level: 'warning', extra: { ...extra, ...more } });

  if (trackerActivities.length === 0) warn('addMetricsTracker with empty trackerActivities');
  for (const [index, { activity, activity_time, metrics }] of trackerActivities.entries()) {
    if (metrics.length > 0) continue;
    const more = { index, trackerActivity: activity, trackerActivityTime: activity_time };
    warn('addMetricsTracker with empty trackerActivities.*.metrics', more);
  }
  try {
    yield* upload({ trackerName, trackerActivities, fromDate, toDate });
    callback?.();
  } catch (error) {
    errors.addBreadcrumb({ category: 'error', level: 'error', message: describeFailure(error) });
    errors.captureException(error);
    callback?.(error);
  }
}

type Day = { day: string; startDate: string; endDate: string; activities: TrackerActivity[] };

const idsOf = ({ activities }: Day) => activities.map(({ unique_id }) => unique_id);

/** Whether the service already has exactly the activities of this day. */
function isSent(day: Day, cache: HealthKitCache): boolean {
  const known = cache[day.day] ?? [];
  const ids = idsOf(day);
  return known.length === ids.length && ids.every((id) => known.includes(id));
}

type Range = { startDate: DateValue; endDate: DateValue };

function* syncDays(range: Range): Routine {
  let cache = yield* call(getHealthKitCache);
  const [oldest] = Object.keys(cache);
  const start = dayjs(range.startDate).startOf('day');
  const days = makeDateRangeIterator({
    startDate: oldest && start.isBefore(oldest) ? dayjs(oldest) : start,
    endDate: transformDateLimit(dayjs(range.endDate).endOf('day'), clock.now()),
  });

  let batch: Day[] = [];
  function* send(): Routine {
    const [first, last] = [batch[0], batch.at(-1)];
    if (!first || !last) return;
    const { fromDate, toDate } = transformSamplesOptionsToAddMetricsParams({
      startDate: first.startDate,
      endDate: last.endDate,
    });
    const trackerActivities = batch.flatMap(({ activities }) => activities);
    // The upload covers the current second completely, and must not end in the future, so it waits for the end of that
    // second.
    yield* delay(Math.max(0, Date.parse(toDate) - clock.now()));
    yield* upload({ trackerName: TrackerName.AppleHealthkit, trackerActivities, fromDate, toDate });
    cache = { ...cache, ...Object.fromEntries(batch.map((one) => [one.day, idsOf(one)])) };
    setHealthKitCache(cache);
    batch = [];
  }

  for (const [startDate, endDate] of days) {
    const activities = yield* call(getAllActivitySamples, { startDate, endDate });
    const day = { day: dayjs(startDate).format(STORE_DATE), startDate, endDate, activities };
    // A batch covers all days from its first to its last, so it has to end before a day that was already sent.
    if (isSent(day, cache)) yield* send();
    else batch.push(day);
    if (batch.reduce((count, one) => count + one.activities.length, 0) >= BATCH_SIZE) yield* send();
  }
  yield* send();
}

/**
 * Sends the phone's health data to the wellness centre, day by day. A day is marked as sent only after the service has
 * accepted it, so that no data is lost.
 */
export function* syncAllSamplesForAppleHealthKit(range: Range): Routine {
  try {
    yield* syncDays(range);
  } catch (error) {
    const reason = describeFailure(error);
    yield* put(LoggerTypes.error(reason));
    yield* put(LoggerTypes.log(`Sync of ${TrackerName.AppleHealthkit} failed: ${reason}`));
    throw error;
  }
}
