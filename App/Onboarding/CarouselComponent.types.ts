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
  /** How far the slides have moved, in layout units, and how far that is in slides, counted from the first. */
  onProgressChange?: (offsetProgress: number, absoluteProgress: number) => void;
  /** Whether a swipe turns the page. */
  enabled?: boolean;
  /** The last slide is followed by the first. In a browser only, as the next three. */
  loop?: boolean;
  autoPlay?: boolean;
  scrollAnimationDuration?: number;
  autoPlayInterval?: number;
  ref?: Ref<CarouselHandle>;
};
