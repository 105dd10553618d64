import { useRef } from 'react';
import type { View } from 'react-native';
import type { UseInertWhileCovered } from './useInertWhileCovered.types';

/** On phones, the native stack does this. */
export const useInertWhileCovered: UseInertWhileCovered = () => useRef<View>(null);
