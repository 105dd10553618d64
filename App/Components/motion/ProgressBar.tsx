import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useTheme } from 'styled-components/native';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { useOnLayout } from '../layout/useOnLayout';
import { gradientStyle } from '../pictures/Gradient';
import { useNativeDriver } from './nativeDriver';
import { useReducedMotion } from './useReducedMotion';

type ProgressBarProps = {
  total?: number | string;
  current?: number | string;
  /** Shows a light that moves along the bar while something is running. */
  processing?: boolean;
  show?: boolean;
};

const ratioOf = (current: unknown, total: unknown) => Number(current) / (Number(total) || 1) || 0;

/** Mixes a colour such as "#DD7146" with 30 per cent white. */
function lighten(color: string): string {
  const parts = color.match(/[\da-f]{2}/gi) ?? [];
  const lighter = parts.map((part) => Math.round(Number.parseInt(part, 16) * 0.7 + 255 * 0.3));
  return `#${lighter.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}

/** A thin bar that shows the progress in a form, or that a search is running. */
export function ProgressBar({ total, current, processing = false, show = true }: ProgressBarProps) {
  const ratio = ratioOf(current, total);
  const { accent } = useTheme().colors;
  const [{ width }, onLayout] = useOnLayout();
  const [visibility] = useState(() => new Animated.Value(show ? 1 : 0));
  const [progress] = useState(() => new Animated.Value(ratio));
  const [shimmer] = useState(() => new Animated.Value(1));
  const isMotionReduced = useReducedMotion();

  useEffect(() => {
    const spring = Animated.spring(visibility, {
      toValue: show ? 1 : 0,
      speed: 2,
      delay: show ? 0 : 500,
      useNativeDriver,
    });
    spring.start();
    return () => spring.stop();
  }, [show, visibility]);

  useEffect(() => {
    const motion = Animated.timing(progress, { toValue: ratio, duration: 300, useNativeDriver });
    motion.start();
    return () => motion.stop();
  }, [ratio, progress]);

  // A running animation keeps its speed when the progress changes.
  const ratioAtStart = useRef(ratio);
  ratioAtStart.current = ratio;
  // A layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    if (!processing || isMotionReduced) return;
    const sweep = Animated.loop(
      Animated.sequence([
        Animated.timing(shimmer, { toValue: 0, duration: 0, useNativeDriver }),
        Animated.timing(shimmer, { toValue: 1, duration: 500 + 500 * ratioAtStart.current, useNativeDriver }),
      ]),
    );
    sweep.start();
    return () => {
      sweep.stop();
      Animated.spring(shimmer, { toValue: 1, useNativeDriver }).start();
    };
  }, [processing, isMotionReduced, shimmer]);

  const light = lighten(accent);
  const gradient = gradientStyle(`to bottom right, ${light}00 10%, ${light} 90%, ${light}00 100%`);

  // The bar first grows to its full width as a thin line, then to its full height.
  const scaleX = visibility.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 1, 1] });
  const scaleY = visibility.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0.2, 1] });
  const fillX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  const shimmerX = shimmer.interpolate({ inputRange: [0, 1], outputRange: [-width * ratio, width * 0.4] });

  return (
    <Animated.View
      role="progressbar"
      aria-label={I18n.t('AccessibilityIcons.progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={processing ? undefined : Math.round(ratio * 100)}
      aria-hidden={!show}
      onLayout={onLayout}
      style={[styles.track, { opacity: visibility, transform: [{ scaleX }, { scaleY }] }]}
    >
      {/* The position of the fill depends on the track's width, which is unknown at first. */}
      {width > 0 && (
        <Animated.View style={[styles.fill, { backgroundColor: accent, transform: [{ translateX: fillX }] }]}>
          <Animated.View style={[styles.shimmer, gradient, { transform: [{ translateX: shimmerX }] }]} />
        </Animated.View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  track: { width: '100%', height: 5, backgroundColor: Colors.multiSelectMsgBg, overflow: 'hidden' },
  fill: { width: '100%', height: '100%', alignItems: 'flex-end', overflow: 'hidden' },
  shimmer: { width: '40%', height: '100%' },
});

export default ProgressBar;
