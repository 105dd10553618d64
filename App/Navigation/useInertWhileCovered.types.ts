import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * For the view that gets the ref: while it is covered, neither keyboard nor screen reader finds anything in it. Afterwards
 * they are back where they were. In a screen that opens they start at its heading.
 */
export type UseInertWhileCovered = (isCovered: boolean, options?: { isScreen?: boolean }) => RefObject<View | null>;
