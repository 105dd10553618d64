import * as SplashScreen from 'expo-splash-screen';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { Platform, StatusBar } from 'react-native';
import { initialWindowMetrics, useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SystemLook } from './systemLook.types';

/** On iPhones, `SceneStack` sets the colour of the status bar's texts, and React Native's component is an error. */
const hasOwnStatusBar = Platform.OS === 'android';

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
    if (hasOwnStatusBar) StatusBar.setBarStyle(style, true);
  },
  StatusBar: () => (hasOwnStatusBar ? <StatusBar translucent backgroundColor="transparent" /> : null),
  setRootBackgroundColor: (color) => void setBackgroundColorAsync(color).catch(() => undefined),
  hideSplash: () => void SplashScreen.hideAsync().catch(() => undefined),
};
