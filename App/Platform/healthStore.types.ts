/** Times are in UTC, such as "2024-05-01T04:00:00.000Z". */
export type HealthRange = { startDate: string; endDate: string };

/** The steps on one day, or on the requested part of it. */
export type DailySteps = { startDate: string; endDate: string; value: number };

/** `distance` is in miles. `activityName` is the store's name, such as "Running". */
export type Workout = { start: string; end: string; distance: number; activityName: string };

export type HealthData = 'Cycling' | 'Running' | 'StepCount' | 'Swimming' | 'Walking' | 'Workout';

/** The health data on an iPhone. All calls fail on other devices. */
export interface HealthStore {
  /** Asks for permission to read activity data. The store never reveals the answer. */
  authorize(): Promise<void>;
  getDailySteps(range: HealthRange): Promise<DailySteps[]>;
  /** `anchor` marks the position up to which the store has been read. */
  getWorkouts(range: HealthRange): Promise<{ anchor: string; data: Workout[] }>;
  /** Reports new data. Returns the function that stops it. */
  onNewData(kind: HealthData, listener: () => void): () => void;
}
