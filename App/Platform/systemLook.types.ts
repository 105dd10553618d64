import type { ComponentType } from 'react';
import type { ScaledSize, ViewStyle } from 'react-native';

export type StatusBarStyle = 'light-content' | 'dark-content';

/** The bars and edges that the system draws around the app. Heights are 0 in a browser. */
export interface SystemLook {
  statusBarHeight(): number;
  bottomInset(): number;
  /** Keeps what is in it clear of the notch or the buttons of a phone that lies on its side. */
  useSidePadding(): ViewStyle | undefined;
  /** The room that the app has now: it changes when a phone is turned or a window is resized. */
  useRoom(): Pick<ScaledSize, 'width' | 'height'>;
  setStatusBarStyle(style: StatusBarStyle): void;
  /** Translucent, over the app, with a transparent background. */
  StatusBar: ComponentType;
  setRootBackgroundColor(color: string): void;
  hideSplash(): void;
}
