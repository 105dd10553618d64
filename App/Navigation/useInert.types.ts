import type { RefObject } from 'react';
import type { View } from 'react-native';

/** For the view that gets the ref: while it is inert, keyboard and screen reader find nothing in it. */
export type UseInert = (isInert: boolean) => RefObject<View | null>;
