import { StyleSheet, type ViewStyle } from 'react-native';
import { Header } from '../Components/layout/Header';
import { ResponsiveView } from '../Components/layout/ResponsiveView';
import { device } from '../Platform/device';
import type { ScreenOptions } from './screenOptions';

const isBrowser = device.platform === 'web';

/** The default options of screens. */
export const screenOptions: ScreenOptions = {
  headerShown: false,
  // Not on phones: with three or more frozen screens, the navigation library's way of freezing makes React try to render
  // them again for ever, which keeps the processor busy. In browsers, DrawnWhileVisible does it.
  freezeOnBlur: isBrowser,
  animation: isBrowser ? 'none' : 'slide_from_right',
  __statusBarStyle: 'auto',
  header: ({ navigation, options }) => {
    const { hideBackButton, ...header } = options as ScreenOptions;
    return (
      <ResponsiveView>
        {/* After a reload, any screen can be the only one in the stack. */}
        <Header {...header} hideBackButton={hideBackButton || !navigation.canGoBack()} />
      </ResponsiveView>
    );
  },
  contentStyle: { zIndex: 0 },
  stackMenuStyle: { zIndex: 1 },
};

export const screenOptionsForModals: ScreenOptions = {
  ...screenOptions,
  presentation: 'modal',
  headerShown: true,
  gestureEnabled: true,
  header: ({ options }) => <Header {...(options as ScreenOptions)} isModal />,
  __statusBarStyle: 'light',
};

/** React Native's types lack styles that exist only in browsers. */
const coversTheWindow = {
  position: 'fixed',
  pointerEvents: 'auto',
  backdropFilter: 'blur(2px)',
} as unknown as ViewStyle;

export const screenOptionsForTransparentModals: ScreenOptions = {
  ...screenOptionsForModals,
  presentation: 'containedTransparentModal',
  animation: isBrowser ? 'none' : 'fade',
  headerShown: false,
  stackMenuStyle: { zIndex: -1 },
  contentStyle: [StyleSheet.absoluteFill, { zIndex: 0 }, isBrowser && coversTheWindow],
};

export const screenOptionsForBottomSheetModals: ScreenOptions = {
  ...screenOptionsForModals,
  headerShown: false,
  presentation: 'transparentModal',
};
