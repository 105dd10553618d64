/** The browser has kept a page for its Back button, and shows it again. The page has missed all messages since. */
export const SHOWN_AGAIN = 'shown again';

/** The tabs of a browser share one session. On other platforms, the app runs only once. */
export interface Tabs {
  /** Runs the task when no other tab is running one with the same name. */
  exclusively<Result>(name: string, work: () => Promise<Result>): Promise<Result>;
  /** Sends a message to all other tabs, but not to this one. */
  tell(message: string): void;
  /** The listener also gets `SHOWN_AGAIN`. */
  listen(listener: (message: string) => void): () => void;
}
