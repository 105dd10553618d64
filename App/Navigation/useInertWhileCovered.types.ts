import type { RefObject } from 'react';
import type { View } from 'react-native';

/** For the view that gets the ref: while it is covered, neither keyboard nor screen reader finds anything in it. */
export type UseInertWhileCovered = (isCovered: boolean) => RefObject<View | null>;
