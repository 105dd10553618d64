import { useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useNativeDriver } from '../useNativeDriver';
import type { PanAndZoomProps, Point, ZoomBounds } from './PanAndZoom.types';
import { keepInView, type Position, pointOfContent, zoomAround } from './position';

const START: Position = { scale: 1, x: 0, y: 0 };

const numberOf = (length: unknown) => (typeof length === 'number' ? length : 0);

/**
 * Holds the content's position and moves it without rendering again. Points are relative to the middle of the window.
 */
export function usePosition({
  content,
  minimumZoomScale,
  maximumZoomScale,
  zoomRef,
  style,
  ...props
}: PanAndZoomProps) {
  const { paddingTop, paddingBottom } = StyleSheet.flatten(style) ?? {};
  const crop = { ...props.crop, height: props.crop.height - numberOf(paddingTop) - numberOf(paddingBottom) };
  const newest: ZoomBounds = { crop, content, minimumZoomScale, maximumZoomScale };
  const bounds = useRef(newest);
  bounds.current = newest;

  const position = useRef(START);
  const [drawn] = useState(() => {
    const value = (start: number) => new Animated.Value(start, { useNativeDriver });
    return { x: value(0), y: value(0), scale: value(1 / maximumZoomScale) };
  });

  const [moves] = useState(() => {
    function moveTo(next: Position) {
      position.current = next;
      drawn.x.setValue(next.x);
      drawn.y.setValue(next.y);
      drawn.scale.setValue(next.scale / bounds.current.maximumZoomScale);
    }
    return {
      panBy({ x, y }: Point) {
        const { scale, ...from } = position.current;
        moveTo(keepInView({ scale, x: from.x + x, y: from.y + y }, bounds.current));
      },
      zoomBy: (factor: number, around: Point) => moveTo(zoomAround(around, factor, position.current, bounds.current)),
      keepInView: () => moveTo(keepInView(position.current, bounds.current)),
      reset: () => moveTo(START),
      pointOfContent: (at: Point) => pointOfContent(at, position.current, bounds.current),
      isEnlarged: () => position.current.scale > 1,
    };
  });

  // The window may have become smaller, or the phone was turned.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when one of the measures changes
  useLayoutEffect(moves.keepInView, [crop.width, crop.height, content.width, content.height, maximumZoomScale]);
  useImperativeHandle(zoomRef, () => ({ reset: moves.reset }), [moves]);

  const transform = [{ translateX: drawn.x }, { translateY: drawn.y }, { scale: drawn.scale }];
  return { ...moves, crop, contentStyle: { ...content, transform } };
}
