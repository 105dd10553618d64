import type { View } from 'react-native';

/**
 * Takes a screen reader to the view, and in browsers the keyboard as well: what they were at has gone. There, the view
 * needs a `tabIndex`. Nobody else notices.
 */
export type FocusOn = (view: View | null) => void;
