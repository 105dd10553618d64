import type { View } from 'react-native';

/**
 * Moves screen readers to the view, and in browsers the keyboard focus as well, when the focused element has
 * disappeared. In browsers, the view needs a `tabIndex`.
 */
export type FocusOn = (view: View | null) => void;
