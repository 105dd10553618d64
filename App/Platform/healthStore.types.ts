/** Dates are instants, "2024-05-01T04:00:00.000Z". */
export type HealthRange = { startDate: string; endDate: string };

/** What was walked on one day, or on the part of it that was asked for. */
export type DailySteps = { startDate: string; endDate: string; value: number };

/** `distance` in miles. `activityName` is that of the store: "Running". */
export type Workout = { start: string; end: string; distance: number; activityName: string };

export type HealthData = 'Cycling' | 'Running' | 'StepCount' | 'Swimming' | 'Walking' | 'Workout';

/** Where an iPhone keeps what its owner does. Everything fails on devices that have none. */
export interface HealthStore {
  /** Asks to read activity. The store never tells what its owner has answered. */
  authorize(): Promise<void>;
  getDailySteps(range: HealthRange): Promise<DailySteps[]>;
  /** `anchor` marks how far the store has been read. */
  getWorkouts(range: HealthRange): Promise<{ anchor: string; data: Workout[] }>;
  /** Tells of new data, until the function that it answers with is called. */
  onNewData(kind: HealthData, listener: () => void): () => void;
}
