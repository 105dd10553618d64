import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, PanResponder, ScrollView, StyleSheet, View } from 'react-native';
import type { SheetGesturesProps } from './SheetGestures.types';
import { transformOf } from './sheetMotion';

/** Fingers move slightly during a tap; up to this distance it is not a drag. */
const SLACK = 4;

/** In browsers, only the header drags the sheet, because the page scrolls the content itself. */
export function SheetGestures({
  motion,
  isClosed,
  onRelease,
  header,
  contentHeader,
  content,
  style,
  contentContainerStyle,
  scrollStyle,
  scrollContentStyle,
}: SheetGesturesProps) {
  const newest = useRef({ motion, onRelease });
  newest.current = { motion, onRelease };
  const wasDragged = useRef(false);
  const [{ panHandlers }] = useState(() => {
    const release = (dy: number, speed: number) => newest.current.onRelease(dy, speed * 1000);
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        wasDragged.current = false;
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_, { dy }) => Math.abs(dy) > SLACK,
      onPanResponderGrant: () => {
        wasDragged.current = true;
      },
      onPanResponderMove: (_, { dy }) => newest.current.motion.drag.setValue(dy),
      onPanResponderRelease: (_, { dy, vy }) => release(dy, vy),
      onPanResponderTerminate: (_, { dy }) => release(dy, 0),
    });
  });

  // Browsers report a click at the end of a drag, which would toggle the sheet.
  const handle = useRef<View>(null);
  useLayoutEffect(() => {
    const element = handle.current as unknown as HTMLElement;
    const ignoreAfterDrag = (click: MouseEvent) => wasDragged.current && click.stopPropagation();
    element.addEventListener('click', ignoreAfterDrag, true);
    return () => element.removeEventListener('click', ignoreAfterDrag, true);
  }, []);

  // Hidden content must not be reachable by keyboard.
  const body = useRef<View>(null);
  useLayoutEffect(() => {
    (body.current as unknown as HTMLElement).inert = isClosed;
  }, [isClosed]);

  return (
    <View style={styles.layer}>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          styles.sheet,
          style,
          { transform: [...transformOf(style), { translateY: motion.position }] },
        ]}
      >
        <View {...panHandlers} ref={handle} style={styles.handle}>
          {header}
        </View>
        <View ref={body} style={[styles.content, contentContainerStyle]}>
          {contentHeader}
          <ScrollView style={[styles.content, scrollStyle]} contentContainerStyle={scrollContentStyle}>
            {content}
          </ScrollView>
        </View>
      </Animated.View>
    </View>
  );
}

const ownTouches: object = { touchAction: 'none', userSelect: 'none' };

const styles = StyleSheet.create({
  // The hidden part of the closed sheet must not make the page longer.
  layer: { ...StyleSheet.absoluteFill, zIndex: 100, overflow: 'hidden', pointerEvents: 'box-none' },
  sheet: { pointerEvents: 'auto' },
  handle: ownTouches,
  content: { flex: 1 },
});
