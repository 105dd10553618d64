export interface BackKey {
  /** The newest listener is asked first. One that answers with true has dealt with the key: nothing else happens. */
  onPress(listener: () => boolean): () => void;
}
