import { type RefObject, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '../Components/motion/useReducedMotion';
import type { CarouselProps } from './CarouselComponent.types';

const modulo = (value: number, count: number) => ((value % count) + count) % count;
const elementOf = (view: RefObject<View | null>) => view.current as unknown as HTMLElement;
const easeInOut = (way: number) => way * way * (3 - 2 * way);

/**
 * Shows slides side by side, with the browser's own scrolling and snapping. For the loop, a copy of the last slide
 * comes before the first, and a copy of the first after the last. When scrolling stops on a copy, the component jumps
 * to the original, which looks the same.
 */
export function CarouselComponent<Slide>({
  data = [],
  renderItem,
  width,
  height,
  onProgressChange,
  enabled = true,
  loop = false,
  autoPlay = false,
  scrollAnimationDuration = 1200,
  autoPlayInterval = 5000,
  ref,
}: CarouselProps<Slide>) {
  const count = data.length;
  const before = loop && count > 1 ? 1 : 0;
  const slides = before ? [...data.slice(-1), ...data, ...data.slice(0, 1)] : data;
  const isMotionReduced = useReducedMotion();
  const track = useRef<View>(null);
  const current = useRef(0);
  const frame = useRef(0);

  function scrollToPage(page: number) {
    const target = elementOf(track);
    const from = target.scrollLeft;
    const distance = (page + before) * width - from;
    const startedAt = performance.now();
    cancelAnimationFrame(frame.current);
    // Otherwise the browser would snap to a slide during the animation.
    target.style.scrollSnapType = 'none';
    const step = () => {
      const way = isMotionReduced ? 1 : Math.min((performance.now() - startedAt) / scrollAnimationDuration, 1);
      target.scrollLeft = from + distance * easeInOut(way);
      if (way < 1) frame.current = requestAnimationFrame(step);
      else target.style.scrollSnapType = '';
    };
    step();
  }

  useImperativeHandle(ref, () => ({
    getCurrentIndex: () => current.current,
    scrollTo: ({ index }) => scrollToPage(index),
  }));

  useLayoutEffect(() => {
    elementOf(track).scrollLeft = (current.current + before) * width;
    return () => cancelAnimationFrame(frame.current);
  }, [before, width]);

  const next = useRef(() => {});
  next.current = () => scrollToPage(current.current + 1);
  const isTurningItself = autoPlay && count > 1 && !isMotionReduced;
  // Must be a layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    if (!isTurningItself) return;
    const timer = setInterval(() => next.current(), autoPlayInterval);
    return () => clearInterval(timer);
  }, [isTurningItself, autoPlayInterval]);

  function onScroll() {
    const page = elementOf(track).scrollLeft / width - before;
    if (before && (page <= -1 || page >= count)) elementOf(track).scrollLeft = (modulo(page, count) + before) * width;
    current.current = modulo(Math.round(page), count);
    onProgressChange?.(-page * width, modulo(page, count));
  }

  return (
    <View ref={track} {...{ onScroll }} style={[styles.track, enabled && styles.swiped, { width, height }]}>
      {slides.map((slide, place) => {
        const isCopy = before === 1 && (place === 0 || place === slides.length - 1);
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: slides have no id and never move
          <View key={place} aria-hidden={isCopy} style={[styles.slide, { width, height }]}>
            {renderItem(slide)}
          </View>
        );
      })}
    </View>
  );
}

/** React Native's types don't include styles that only browsers have. */
const styles = {
  track: {
    flexDirection: 'row',
    overflow: 'hidden',
    scrollSnapType: 'x mandatory',
    scrollbarWidth: 'none',
  } as ViewStyle,
  swiped: { overflowX: 'auto' } as ViewStyle,
  slide: { scrollSnapAlign: 'start', flexShrink: 0 } as ViewStyle,
};
