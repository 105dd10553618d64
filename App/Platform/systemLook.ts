import * as SplashScreen from 'expo-splash-screen';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { StatusBar } from 'react-native';
import { initialWindowMetrics, useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { device } from './device';
import type { SystemLook } from './systemLook.types';

// Otherwise it would disappear at the first frame, which is still empty.
SplashScreen.preventAutoHideAsync().catch(() => false);

export const systemLook: SystemLook = {
  statusBarHeight: () => initialWindowMetrics?.insets.top ?? 0,
  bottomInset: () => initialWindowMetrics?.insets.bottom ?? 0,
  useSidePadding() {
    const { left, right } = useSafeAreaInsets();
    return { paddingLeft: left, paddingRight: right };
  },
  useRoom: useSafeAreaFrame,
  setStatusBarStyle(style) {
    // On iPhones, every screen has its own: see `SceneStack`.
    if (device.platform === 'android') StatusBar.setBarStyle(style, true);
  },
  setRootBackgroundColor: (color) => void setBackgroundColorAsync(color).catch(() => undefined),
  hideSplash: () => void SplashScreen.hideAsync().catch(() => undefined),
};
