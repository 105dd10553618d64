import type { View } from 'react-native';

/** Keyboard use in browsers. */
export interface KeyboardUse {
  /** Whether the keyboard focus is in the view. It doesn't count if the member moved it there with mouse or finger. */
  isIn(view: View | null): boolean;
  /** Calls the listener for any key, wherever the focus is. Returns the function that stops listening. */
  onKey(listener: () => void): () => void;
}
