import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * While the view with this ref is covered, keyboards and screen readers can't reach anything in it. Afterwards, the
 * focus returns to where it was. When a screen opens, the focus moves to its heading.
 */
export type UseInertWhileCovered = (isCovered: boolean, options?: { isScreen?: boolean }) => RefObject<View | null>;
