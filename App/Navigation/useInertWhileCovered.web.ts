import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { focusOnOpened, type Place, placeOf, returnTo } from '../Components/web/focus';
import type { UseInertWhileCovered } from './useInertWhileCovered.types';

export const useInertWhileCovered: UseInertWhileCovered = (isCovered, { isScreen = false } = {}) => {
  const view = useRef<View>(null);
  const lastPlace = useRef<Place>([]);
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    const active = document.activeElement;
    element.inert = isCovered;
    if (isCovered) lastPlace.current = isScreen || element.contains(active) ? placeOf(active) : [];
    else if (lastPlace.current.length > 0) returnTo(lastPlace.current);
    else if (isScreen) focusOnOpened(element);
  }, [isCovered, isScreen]);
  return view;
};
