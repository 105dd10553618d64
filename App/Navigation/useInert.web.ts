import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { UseInert } from './useInert.types';

export const useInert: UseInert = (isInert) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    (view.current as unknown as HTMLElement).inert = isInert;
  }, [isInert]);
  return view;
};
