import { useWindowDimensions } from 'react-native';
import type { SystemLook } from './systemLook.types';

/** Browsers have no status bar and no splash screen for the app. */
export const systemLook: SystemLook = {
  statusBarHeight: () => 0,
  bottomInset: () => 0,
  useSidePadding: () => undefined,
  // In browsers, the size from the safe-area package never changes.
  useRoom: useWindowDimensions,
  setStatusBarStyle: () => {},
  setRootBackgroundColor(color) {
    document.body.style.backgroundColor = color;
  },
  hideSplash: () => {},
};
