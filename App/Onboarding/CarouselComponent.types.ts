import type { ReactNode, Ref } from 'react';

export type CarouselHandle = {
  getCurrentIndex(): number;
  scrollTo(target: { index: number }): void;
};

export type CarouselProps<Slide> = {
  data?: readonly Slide[];
  renderItem: (slide: Slide) => ReactNode;
  width: number;
  height: number;
  /** Gets the distance scrolled, first in layout units and then in slides, from the first slide on. */
  onProgressChange?: (offsetProgress: number, absoluteProgress: number) => void;
  /** Whether members can swipe. */
  enabled?: boolean;
  /** Continues with the first slide after the last. This and the next three work only in browsers. */
  loop?: boolean;
  autoPlay?: boolean;
  scrollAnimationDuration?: number;
  autoPlayInterval?: number;
  ref?: Ref<CarouselHandle>;
};
