import type { ScaledSize, ViewStyle } from 'react-native';

export type StatusBarStyle = 'light-content' | 'dark-content';

/** The system's bars and margins around the app. Heights are 0 in browsers. */
export interface SystemLook {
  statusBarHeight(): number;
  bottomInset(): number;
  /** Keeps the content clear of the notch and the buttons of a phone in landscape. */
  useSidePadding(): ViewStyle | undefined;
  /** The size of the app, which changes when a phone is turned or a window is resized. */
  useRoom(): Pick<ScaledSize, 'width' | 'height'>;
  setStatusBarStyle(style: StatusBarStyle): void;
  setRootBackgroundColor(color: string): void;
  hideSplash(): void;
}
