import type { ActivityName, MetricName } from '@tessarin/service-clients/wellnessChallenges.types';
import type { TrackerActivity } from '@tessarin/service-clients/wellnessTrackers.types';
import { type DateValue, formatDateToISOString, transformDateLimit } from '../../Core/dateHelpers';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { errors } from '../../Platform/errors';
import { healthStore } from '../../Platform/healthStore';
import type { DailySteps, HealthData, HealthRange, Workout } from '../../Platform/healthStore.types';

/** Converts the data of the phone's health store for the wellness centre. */

type Sample = { start: string; end: string; value: number };
type Metric = TrackerActivity['metrics'][number];

const WORKOUT_ACTIVITIES: readonly ActivityName[] = ['running', 'swimming', 'cycling'];
const METRES_IN_A_MILE = 1609.344;

export const convertMilesToMeters = (miles: number) => miles * METRES_IN_A_MILE;

/** The service only accepts whole numbers from 1. */
export function transformWorkoutOrSampleToMetrics(metric: MetricName, { start, end, value }: Sample): Metric {
  const amount = metric === 'duration' ? dayjs(end).diff(start, 'minute') : Math.round(value);
  return { metric, value: Math.max(1, amount) };
}

/** An activity must have the same id each time it is read, so that the service counts it only once. */
const idOf = (...parts: (string | number)[]) => btoa(parts.join(':'));

export const makeTransformDailySamplesToActivities =
  (activity: ActivityName, metricNames: readonly MetricName[]) =>
  (samples: readonly DailySteps[]): TrackerActivity[] =>
    samples.map(({ startDate, endDate, value }) => ({
      activity,
      activity_time: formatDateToISOString(startDate),
      unique_id: idOf(activity, startDate, endDate, value),
      metrics: metricNames.map((name) =>
        transformWorkoutOrSampleToMetrics(name, { start: startDate, end: endDate, value }),
      ),
    }));

export const transformStepsCountSamplesToActivities = makeTransformDailySamplesToActivities('steps', ['steps']);

export function transformDailyAnchoredWorkoutSamples(
  { anchor, data = [] }: { anchor: string; data?: readonly Workout[] },
  activityNames: readonly ActivityName[],
): TrackerActivity[] {
  return data.flatMap(({ start, end, distance, activityName }) => {
    const activity = activityNames.find((name) => name === activityName.toLowerCase());
    if (!activity || !(distance > 0)) return [];
    const sample = { start, end, value: convertMilesToMeters(distance) };
    return {
      activity,
      activity_time: formatDateToISOString(start),
      unique_id: idOf(anchor, activityName, start, end),
      metrics: [
        transformWorkoutOrSampleToMetrics('distance', sample),
        transformWorkoutOrSampleToMetrics('duration', sample),
      ],
    };
  });
}

/** The time range to read, and the same range in whole seconds for the upload, which must not end in the future. */
export function transformSamplesOptionsToAddMetricsParams(range: { startDate?: DateValue; endDate?: DateValue } = {}) {
  const [startDate, endDate] = [formatDateToISOString(range.startDate), formatDateToISOString(range.endDate)];
  return {
    startDate,
    endDate,
    fromDate: dayjs(startDate).startOf('second').toISOString(),
    toDate: transformDateLimit(endDate, clock.now()).endOf('second').toISOString(),
  };
}

/**
 * Helps to find out why activities are missing. Only their number is reported, as the activities themselves are
 * private.
 */
function noteQuery(method: string, count: number, range: HealthRange) {
  errors.addBreadcrumb({
    category: 'tracker',
    level: count > 0 ? 'info' : 'warning',
    message: `AppleHealthKit samples ${count > 0 ? 'fulfilled' : 'empty'}`,
    data: { method, count, ...range },
  });
}

export async function getDailyStepCountActivitySamples(range: HealthRange): Promise<TrackerActivity[]> {
  const samples = await healthStore.getDailySteps(range);
  noteQuery('getDailyStepCountActivitySamples', samples.length, range);
  return transformStepsCountSamplesToActivities(samples);
}

export async function getDailyAnchorActivitySamples(
  range: HealthRange,
  activityNames: readonly ActivityName[],
): Promise<TrackerActivity[]> {
  const workouts = await healthStore.getWorkouts(range);
  noteQuery('getDailyAnchorActivitySamples', workouts.data.length, range);
  return transformDailyAnchoredWorkoutSamples(workouts, activityNames);
}

export async function getAllActivitySamples(options: {
  startDate: DateValue;
  endDate: DateValue;
}): Promise<TrackerActivity[]> {
  const { startDate, endDate } = transformSamplesOptionsToAddMetricsParams(options);
  const range = { startDate, endDate };
  const activities = await Promise.all([
    getDailyStepCountActivitySamples(range),
    getDailyAnchorActivitySamples(range, WORKOUT_ACTIVITIES),
  ]);
  return activities.flat();
}

const NEWS: readonly HealthData[] = ['Cycling', 'Running', 'StepCount', 'Swimming', 'Walking', 'Workout'];

/** Calls back for all new data until the returned function is called. */
export function listenToAllActivities(callback: (error: null, kind: HealthData) => void): () => void {
  const stops = NEWS.map((kind) => healthStore.onNewData(kind, () => callback(null, kind)));
  return () => {
    for (const stop of stops) stop();
  };
}
