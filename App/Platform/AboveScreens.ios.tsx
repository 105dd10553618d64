import type { ReactNode } from 'react';
import { FullWindowOverlay } from 'react-native-screens';

/**
 * iOS shows modal screens above the app's root, so this layer has its own window. Screen readers can still reach the
 * screen below it.
 */
export const AboveScreens = ({ children }: { children: ReactNode }) => (
  <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>
);
