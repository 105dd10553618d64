import { useWindowDimensions } from 'react-native';
import type { SystemLook } from './systemLook.types';

/** A browser draws its own frame: there is no status bar to place or to colour, and no splash screen. */
export const systemLook: SystemLook = {
  statusBarHeight: () => 0,
  bottomInset: () => 0,
  useSidePadding: () => undefined,
  // In browsers the frame of the safe area stays as it was at the start.
  useRoom: useWindowDimensions,
  setStatusBarStyle: () => {},
  StatusBar: () => null,
  setRootBackgroundColor(color) {
    document.body.style.backgroundColor = color;
  },
  hideSplash: () => {},
};
