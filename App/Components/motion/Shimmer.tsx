import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Colors } from '../../Themes/colors';
import { gradientStyle } from '../pictures/Gradient';
import { useNativeDriver } from './nativeDriver';
import { useReducedMotion } from './useReducedMotion';

type ShimmerProps = ViewProps & {
  width?: number;
  height?: number;
  /** For the block itself, such as the corner radius of an avatar. */
  shimmerStyle?: StyleProp<ViewStyle>;
  /** The colours before, in and after the highlight. */
  shimmerColors?: readonly string[];
};

const defaultColors = [Colors.shimmerBase, Colors.shimmerHighlight, Colors.shimmerBase];

/** A placeholder for a text or a picture that is still loading. */
export function Shimmer({
  width = 200,
  height = 15,
  shimmerStyle,
  shimmerColors = defaultColors,
  style,
  ...props
}: ShimmerProps) {
  const [progress] = useState(() => new Animated.Value(0));
  const isStill = useReducedMotion();

  // A layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    if (isStill) return;
    const sweep = Animated.loop(
      Animated.timing(progress, { toValue: 1, duration: 1200, easing: Easing.inOut(Easing.ease), useNativeDriver }),
    );
    sweep.start();
    return () => sweep.stop();
  }, [isStill, progress]);

  const highlight = gradientStyle(`to right, ${shimmerColors.join(', ')}`);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, width] });

  return (
    <View
      aria-hidden
      {...props}
      style={[styles.block, { width, height, backgroundColor: shimmerColors[0] }, shimmerStyle, style]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, highlight, { transform: [{ translateX }] }]} />
    </View>
  );
}

const styles = StyleSheet.create({ block: { overflow: 'hidden' } });

export default Shimmer;
