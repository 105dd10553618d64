import type { View } from 'react-native';

/** What is done by keyboard in a browser. */
export interface KeyboardUse {
  /** Whether the keyboard is at something in the view. A press with mouse or finger does not count. */
  isIn(view: View | null): boolean;
  /** Any key is pressed, wherever the focus is. The function returned stops listening. */
  onKey(listener: () => void): () => void;
}
