import { Animated, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { PanAndZoomProps, Point } from './PanAndZoom.types';
import { usePosition } from './usePosition';

/** Content that members can zoom with two fingers and move with one. */
export function PanAndZoom(props: PanAndZoomProps) {
  const { zoom, onTap, style, children } = props;
  const { panBy, zoomBy, pointOfContent, crop, contentStyle } = usePosition(props);
  const fromMiddle = ({ x, y }: Point) => ({ x: x - crop.width / 2, y: y - crop.height / 2 });

  const pinch = Gesture.Pinch()
    .enabled(zoom)
    .runOnJS(true)
    .onChange(({ scaleChange, focalX, focalY }) => zoomBy(scaleChange, fromMiddle({ x: focalX, y: focalY })));
  const pan = Gesture.Pan()
    .enabled(zoom)
    .runOnJS(true)
    .onChange(({ changeX, changeY }) => panBy({ x: changeX, y: changeY }));
  const tap = Gesture.Tap()
    .withTestId('tap')
    .enabled(Boolean(onTap))
    .runOnJS(true)
    .onEnd((at, hasSucceeded) => hasSucceeded && onTap?.(pointOfContent(fromMiddle(at))));

  return (
    <View style={[styles.window, style]}>
      <GestureDetector gesture={Gesture.Race(tap, Gesture.Simultaneous(pinch, pan))}>
        <View style={[styles.content, crop]}>
          <Animated.View style={contentStyle}>{children}</Animated.View>
        </View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  content: { alignItems: 'center', justifyContent: 'center' },
});
