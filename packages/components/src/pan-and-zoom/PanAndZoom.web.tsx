import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { PanAndZoomProps, Point } from './PanAndZoom.types';
import { usePosition } from './usePosition';

/** Fingers move slightly during a tap; up to this distance it is not a drag. */
const SLACK = 8;
/** How far the mouse wheel has to turn to double the size. */
const DOUBLING_TURN = 300;

const minus = (a: Point, b: Point) => ({ x: a.x - b.x, y: a.y - b.y });
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** Content that members can zoom with two fingers or the mouse wheel, and move by dragging. */
export function PanAndZoom(props: PanAndZoomProps) {
  const { zoom, onTap, style, children } = props;
  const { panBy, zoomBy, pointOfContent, isEnlarged, crop, contentStyle } = usePosition(props);
  const newestOnTap = useRef(onTap);
  newestOnTap.current = onTap;

  const window = useRef<View>(null);
  useEffect(() => {
    const element = window.current as unknown as HTMLElement;
    const pointers = new Map<number, Point>();
    let isTap = false;

    function fromMiddle({ clientX, clientY }: MouseEvent): Point {
      const { left, top, width, height } = element.getBoundingClientRect();
      return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
    }

    const listeners = {
      pointerdown(event: PointerEvent) {
        if (event.button !== 0) return;
        element.setPointerCapture(event.pointerId);
        isTap = pointers.size === 0;
        pointers.set(event.pointerId, fromMiddle(event));
      },
      pointermove(event: PointerEvent) {
        const before = pointers.get(event.pointerId);
        if (!before) return;
        const now = fromMiddle(event);
        if (isTap && distance(before, now) < SLACK) return;
        isTap = false;
        pointers.set(event.pointerId, now);
        if (!zoom) return;
        const moved = minus(now, before);
        const other = [...pointers].find(([id]) => id !== event.pointerId)?.[1];
        if (other) {
          const spread = Math.max(distance(before, other), 1);
          zoomBy(distance(now, other) / spread, { x: (now.x + other.x) / 2, y: (now.y + other.y) / 2 });
          panBy({ x: moved.x / 2, y: moved.y / 2 });
        } else panBy(moved);
      },
      pointerup(event: PointerEvent) {
        if (!pointers.delete(event.pointerId) || !isTap) return;
        isTap = false;
        newestOnTap.current?.(pointOfContent(fromMiddle(event)));
      },
      pointercancel(event: PointerEvent) {
        pointers.delete(event.pointerId);
        isTap = false;
      },
      wheel(event: WheelEvent) {
        // At the smallest size, turning the wheel back scrolls the page.
        if (!zoom || (event.deltaY > 0 && !isEnlarged())) return;
        event.preventDefault();
        zoomBy(2 ** (-event.deltaY / DOUBLING_TURN), fromMiddle(event));
      },
    };

    const stop = new AbortController();
    for (const [name, listener] of Object.entries(listeners)) {
      element.addEventListener(name, listener as EventListener, { signal: stop.signal, passive: false });
    }
    return () => stop.abort();
  }, [zoom, panBy, zoomBy, pointOfContent, isEnlarged]);

  return (
    <View style={[styles.window, style]}>
      <View ref={window} style={[styles.content, zoom && ownTouches, crop]}>
        <Animated.View style={contentStyle}>{children}</Animated.View>
      </View>
    </View>
  );
}

const ownTouches: object = { touchAction: 'none' };

const styles = StyleSheet.create({
  // With `hidden`, the browser would scroll the content when it receives the keyboard focus.
  window: { overflow: 'clip' as 'hidden' },
  content: { alignItems: 'center', justifyContent: 'center', userSelect: 'none' },
});
