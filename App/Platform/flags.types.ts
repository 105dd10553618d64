/** The feature-flag service. */
export interface Flags {
  /**
   * Ends after a few seconds at most, even if the service doesn't answer, because the start of the app waits for it.
   */
  start(): Promise<void>;
  /** Whether the service has sent its flags. Until then, callers get their fallback values. */
  hasAnswered(): boolean;
  identify(memberId: string): void;
  booleanVariation(key: string, fallback: boolean): Promise<boolean>;
  jsonVariation<Value>(key: string, fallback: Value): Promise<Value>;
  /** The listener gets the keys of the flags that have changed. */
  onChange(listener: (keys: string[]) => void): () => void;
}
