/** Several tabs of one browser are one session. Everywhere else the app is alone. */
export interface Tabs {
  /** Runs the work when no other tab runs work of this name, one after the other. */
  exclusively<Result>(name: string, work: () => Promise<Result>): Promise<Result>;
  /** Tells all other tabs; never the one that speaks. */
  tell(message: string): void;
  listen(listener: (message: string) => void): () => void;
}
