import {
  isHealthDataAvailable,
  type ObjectTypeIdentifier,
  queryStatisticsCollectionForQuantity,
  queryWorkoutSamplesWithAnchor,
  requestAuthorization,
  type SampleTypeIdentifier,
  subscribeToChanges,
  WorkoutActivityType,
} from '@kingstinct/react-native-healthkit';
import type { HealthData, HealthRange, HealthStore } from './healthStore.types';

const STEPS = 'HKQuantityTypeIdentifierStepCount';
const WORKOUTS = 'HKWorkoutTypeIdentifier';

const READ: ObjectTypeIdentifier[] = [
  'HKActivitySummaryTypeIdentifier',
  'HKQuantityTypeIdentifierAppleExerciseTime',
  'HKQuantityTypeIdentifierDistanceCycling',
  'HKQuantityTypeIdentifierDistanceSwimming',
  'HKQuantityTypeIdentifierDistanceWalkingRunning',
  STEPS,
  WORKOUTS,
];

const typeOf: Record<HealthData, SampleTypeIdentifier> = {
  Cycling: 'HKQuantityTypeIdentifierDistanceCycling',
  Running: 'HKQuantityTypeIdentifierDistanceWalkingRunning',
  StepCount: STEPS,
  Swimming: 'HKQuantityTypeIdentifierDistanceSwimming',
  Walking: 'HKQuantityTypeIdentifierDistanceWalkingRunning',
  Workout: WORKOUTS,
};

const METRES_IN_A_MILE = 1609.344;

function needStore() {
  if (!isHealthDataAvailable()) throw new Error('This device has no health data');
}

const dates = ({ startDate, endDate }: HealthRange) => ({ startDate: new Date(startDate), endDate: new Date(endDate) });

const capitalised = (name = '') => name.charAt(0).toUpperCase() + name.slice(1);

export const healthStore: HealthStore = {
  async authorize() {
    needStore();
    await requestAuthorization({ toRead: READ });
  },
  async getDailySteps(range) {
    needStore();
    const date = dates(range);
    const midnight = new Date(new Date(date.startDate).setHours(0, 0, 0, 0));
    const options = { filter: { date }, unit: 'count' } as const;
    const days = await queryStatisticsCollectionForQuantity(STEPS, ['cumulativeSum'], midnight, { day: 1 }, options);
    return days.flatMap(({ startDate, endDate, sumQuantity }) =>
      startDate && endDate && sumQuantity
        ? [{ startDate: startDate.toISOString(), endDate: endDate.toISOString(), value: sumQuantity.quantity }]
        : [],
    );
  },
  async getWorkouts(range) {
    needStore();
    const { newAnchor, workouts } = await queryWorkoutSamplesWithAnchor({ filter: { date: dates(range) }, limit: 0 });
    const data = workouts.map(({ startDate, endDate, totalDistance, workoutActivityType }) => ({
      start: startDate.toISOString(),
      end: endDate.toISOString(),
      // The store always uses metres, whatever the member's own unit.
      distance: (totalDistance?.quantity ?? 0) / METRES_IN_A_MILE,
      activityName: capitalised(WorkoutActivityType[workoutActivityType]),
    }));
    return { anchor: newAnchor, data };
  },
  onNewData(kind, listener) {
    if (!isHealthDataAvailable()) return () => {};
    const subscription = subscribeToChanges(typeOf[kind], listener);
    return () => void subscription.remove();
  },
};
