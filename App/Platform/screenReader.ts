import { AccessibilityInfo } from 'react-native';
import type { ScreenReader } from './screenReader.types';

export const screenReader: ScreenReader = {
  watch(listener) {
    AccessibilityInfo.isScreenReaderEnabled().then(listener, () => {});
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener);
    return () => subscription.remove();
  },
};
