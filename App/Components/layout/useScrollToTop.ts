import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

/** A ref for a scroll view that returns to the top when one of the watched values changes. */
export function useScrollToTop(watched: readonly unknown[] = []): RefObject<ScrollView | null> {
  const scrollView = useRef<ScrollView>(null);
  useLayoutEffect(() => {
    scrollView.current?.scrollTo({ y: 0 });
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them
  }, watched);
  return scrollView;
}
