import type { ReactNode } from 'react';
import { FullWindowOverlay } from 'react-native-screens';

/** The system draws a modal screen above the app's root. This layer lies higher, and leaves that screen to be read out. */
export const AboveScreens = ({ children }: { children: ReactNode }) => (
  <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>
);
