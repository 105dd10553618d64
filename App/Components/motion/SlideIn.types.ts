import type { PropsWithChildren } from 'react';
import type { ViewProps } from 'react-native';

/** Comes down from above while it is shown, and tells when it has gone again. */
export type SlideInProps = PropsWithChildren<{
  isShown: boolean;
  onGone: () => void;
  onLayout?: ViewProps['onLayout'];
}>;

export const SLIDE_MILLISECONDS = 180;
export const SLIDE_DISTANCE = 24;
