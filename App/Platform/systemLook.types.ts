import type { ComponentType } from 'react';

export type StatusBarStyle = 'light-content' | 'dark-content';

/** The bars and edges that the system draws around the app. Heights are 0 in a browser. */
export interface SystemLook {
  statusBarHeight(): number;
  bottomInset(): number;
  /** What a phone on its side loses left and right to its notch or its buttons. */
  useSideInsets(): { left: number; right: number };
  setStatusBarStyle(style: StatusBarStyle): void;
  /** Translucent, over the app, with a transparent background. */
  StatusBar: ComponentType;
  setRootBackgroundColor(color: string): void;
  hideSplash(): void;
}
