import { AccessibilityInfo } from 'react-native';
import type { FocusOn } from './focusOn.types';

export const focusOn: FocusOn = (view) => {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
};
