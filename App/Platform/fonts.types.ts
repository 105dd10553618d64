export interface FontLoader {
  /** Done when every text can be drawn in its own face. */
  load(): Promise<void>;
}
