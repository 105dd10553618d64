import { AccessibilityInfo } from 'react-native';
import type { ScreenReader } from './screenReader.types';

export const screenReader: ScreenReader = {
  watch(listener) {
    let isWatched = true;
    const tell = (isOn: boolean) => isWatched && listener(isOn);
    AccessibilityInfo.isScreenReaderEnabled().then(tell, () => {});
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', tell);
    return () => {
      isWatched = false;
      subscription.remove();
    };
  },
};
