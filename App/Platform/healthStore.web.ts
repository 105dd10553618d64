import type { HealthStore } from './healthStore.types';

const fail = async () => {
  throw new Error('Browsers have no health data');
};

export const healthStore: HealthStore = {
  authorize: fail,
  getDailySteps: fail,
  getWorkouts: fail,
  onNewData: () => () => {},
};
