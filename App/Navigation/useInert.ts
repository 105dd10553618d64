import { useRef } from 'react';
import type { View } from 'react-native';
import type { UseInert } from './useInert.types';

/** A phone's own stack keeps screen readers out of what a screen covers. */
export const useInert: UseInert = () => useRef<View>(null);
