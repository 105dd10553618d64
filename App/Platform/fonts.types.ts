export interface FontLoader {
  /** Resolves when all fonts can be used. */
  load(): Promise<void>;
}
