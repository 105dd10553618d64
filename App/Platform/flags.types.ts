/** The feature-flag service. */
export interface Flags {
  /** Settles within a few seconds, with or without the service: start-up waits for it. */
  start(): Promise<void>;
  /** Whether the service has told its flags yet. Until then each is what its caller falls back on. */
  hasAnswered(): boolean;
  identify(memberId: string): void;
  booleanVariation(key: string, fallback: boolean): Promise<boolean>;
  jsonVariation<Value>(key: string, fallback: Value): Promise<Value>;
  /** Called with the keys that changed. */
  onChange(listener: (keys: string[]) => void): () => void;
}
