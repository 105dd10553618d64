export interface BackKey {
  /** The newest listener is called first. If it returns true, the others are not called and nothing else happens. */
  onPress(listener: () => boolean): () => void;
}
