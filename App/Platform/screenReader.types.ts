export interface ScreenReader {
  /** Tells the listener whether a screen reader is on, now and at every change. Returns the function that stops it. */
  watch(listener: (isOn: boolean) => void): () => void;
}
