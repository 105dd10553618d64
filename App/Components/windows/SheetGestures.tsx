import { useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import {
  NativeViewGestureHandler,
  PanGestureHandler,
  type PanGestureHandlerStateChangeEvent,
  State,
  TapGestureHandler,
} from 'react-native-gesture-handler';
import type { SheetGesturesProps } from './SheetGestures.types';
import { transformOf } from './sheetMotion';

/** Dragging runs outside the JavaScript thread, which only learns when a drag ends. */
export function SheetGestures({
  motion,
  belowOpen,
  isClosed,
  onRelease,
  header,
  contentHeader,
  content,
  onlyHeaderDrags,
  style,
  contentContainerStyle,
  scrollStyle,
  scrollContentStyle,
}: SheetGesturesProps) {
  const sheet = useRef<TapGestureHandler>(null);
  const headerDrag = useRef<PanGestureHandler>(null);
  const contentDrag = useRef<PanGestureHandler>(null);
  const scroll = useRef<NativeViewGestureHandler>(null);
  const scrolledBefore = useRef(0);

  const onDrag = Animated.event([{ nativeEvent: { translationY: motion.drag } }], { useNativeDriver: true });
  const onScrollBeginDrag = Animated.event<{ contentOffset: { y: number } }>(
    [{ nativeEvent: { contentOffset: { y: motion.scrolled } } }],
    {
      useNativeDriver: true,
      listener: ({ nativeEvent }) => {
        scrolledBefore.current = nativeEvent.contentOffset.y;
      },
    },
  );

  function onStateChange({ nativeEvent }: PanGestureHandlerStateChangeEvent) {
    if (nativeEvent.oldState !== State.ACTIVE) return;
    const drag = nativeEvent.translationY - scrolledBefore.current;
    scrolledBefore.current = 0;
    onRelease(drag, nativeEvent.velocityY);
  }

  function onHeaderStateChange(event: PanGestureHandlerStateChangeEvent) {
    // A drag on the header moves the sheet fully, even if the content is scrolled.
    if (event.nativeEvent.oldState === State.BEGAN) {
      scrolledBefore.current = 0;
      motion.scrolled.setValue(0);
    }
    onStateChange(event);
  }

  return (
    // The content can scroll only after this gesture fails, which is when the sheet has reached its highest position.
    <TapGestureHandler ref={sheet} maxDurationMs={100000} maxDeltaY={belowOpen - 1}>
      <View style={styles.layer} pointerEvents="box-none">
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            style,
            { transform: [...transformOf(style), { translateY: motion.position }] },
          ]}
          accessibilityViewIsModal={false}
        >
          <PanGestureHandler
            ref={headerDrag}
            simultaneousHandlers={[scroll, sheet]}
            shouldCancelWhenOutside={false}
            onGestureEvent={onDrag}
            onHandlerStateChange={onHeaderStateChange}
          >
            <Animated.View>{header}</Animated.View>
          </PanGestureHandler>
          <PanGestureHandler
            ref={contentDrag}
            enabled={!onlyHeaderDrags}
            simultaneousHandlers={[scroll, sheet]}
            shouldCancelWhenOutside={false}
            onGestureEvent={onDrag}
            onHandlerStateChange={onStateChange}
          >
            <Animated.View style={[styles.content, contentContainerStyle]} aria-hidden={isClosed}>
              {contentHeader}
              <NativeViewGestureHandler ref={scroll} waitFor={sheet} simultaneousHandlers={contentDrag}>
                <Animated.ScrollView
                  style={[styles.content, scrollStyle]}
                  contentContainerStyle={scrollContentStyle}
                  bounces={false}
                  overScrollMode="never"
                  scrollEventThrottle={1}
                  onScrollBeginDrag={onScrollBeginDrag}
                  keyboardDismissMode="on-drag"
                  keyboardShouldPersistTaps="handled"
                >
                  {content}
                </Animated.ScrollView>
              </NativeViewGestureHandler>
            </Animated.View>
          </PanGestureHandler>
        </Animated.View>
      </View>
    </TapGestureHandler>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 100 },
  content: { flex: 1 },
});
