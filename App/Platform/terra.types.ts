type Outcome = { success: boolean | null; error?: string | null } | null | undefined;

export type TerraPermission = 'ACTIVITY_SUMMARY' | 'ACTIVE_DURATIONS' | 'EXERCISE_DISTANCE' | 'STEPS' | 'WORKOUT_TYPES';

/** Reads Apple Health data on the phone and sends it to the tracking service. Only on iPhones. */
export interface Terra {
  initTerra(developerId: string, referenceId: string): Promise<Outcome>;
  /** After this, it sends new data by itself. */
  initConnection(token: string, permissions: readonly TerraPermission[]): Promise<Outcome>;
  /** `userId` is missing if this phone has no connection. */
  getUserId(): Promise<{ userId?: string | null }>;
  /** Both also send the data that they read. */
  getDaily(start: Date, end: Date): Promise<unknown>;
  getActivity(start: Date, end: Date): Promise<unknown>;
}
