import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { UseInertWhileCovered } from './useInertWhileCovered.types';

/** Afterwards the keyboard is back where it was. */
export const useInertWhileCovered: UseInertWhileCovered = (isCovered) => {
  const view = useRef<View>(null);
  const lastFocused = useRef<Element | null>(null);
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    if (isCovered) {
      lastFocused.current = element.contains(document.activeElement) ? document.activeElement : null;
      element.inert = true;
    } else {
      element.inert = false;
      if (lastFocused.current instanceof HTMLElement) lastFocused.current.focus({ preventScroll: true });
    }
  }, [isCovered]);
  return view;
};
