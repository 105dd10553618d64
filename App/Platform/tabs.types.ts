/** The message that the session has ended. */
export const SIGNED_OUT = 'signed out';

/** The tabs of a browser share one session. On other platforms, the app runs only once. */
export interface Tabs {
  /** Runs the task when no other tab is running one with the same name. */
  exclusively<Result>(name: string, work: () => Promise<Result>): Promise<Result>;
  /** Sends a message to all other tabs, but not to this one. */
  tell(message: string): void;
  listen(listener: (message: string) => void): () => void;
}
