import { useRef } from 'react';
import type { View } from 'react-native';
import type { UseInertWhileCovered } from './useInertWhileCovered.types';

/** A phone's own stack sees to it. */
export const useInertWhileCovered: UseInertWhileCovered = () => useRef<View>(null);
