type Outcome = { success: boolean | null; error?: string | null } | null | undefined;

export type TerraPermission = 'ACTIVITY_SUMMARY' | 'ACTIVE_DURATIONS' | 'EXERCISE_DISTANCE' | 'STEPS' | 'WORKOUT_TYPES';

/** Reads what Apple Health has measured on the phone, and sends it to whoever counts it. Only iPhones have it. */
export interface Terra {
  initTerra(developerId: string, referenceId: string): Promise<Outcome>;
  /** From then on it goes on sending by itself. */
  initConnection(token: string, permissions: readonly TerraPermission[]): Promise<Outcome>;
  /** Nobody, when this phone has no connection. */
  getUserId(): Promise<{ userId?: string | null }>;
  /** Both send what they find. */
  getDaily(start: Date, end: Date): Promise<unknown>;
  getActivity(start: Date, end: Date): Promise<unknown>;
}
