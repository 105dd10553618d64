import type { PropsWithChildren } from 'react';
import type { ViewProps } from 'react-native';

/** Slides in from the top while it is shown, and calls `onGone` after it has slid out. */
export type SlideInProps = PropsWithChildren<{
  isShown: boolean;
  onGone: () => void;
  onLayout?: ViewProps['onLayout'];
}>;

export const SLIDE_MILLISECONDS = 180;
export const SLIDE_DISTANCE = 24;
