import { useEffect, useRef, useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { SLIDE_DISTANCE, SLIDE_MILLISECONDS, type SlideInProps } from './SlideIn.types';

/** Uses CSS, because React Native's animations would double the size of the first screen's code. */
export function SlideIn({ isShown, onGone, onLayout, children }: SlideInProps) {
  const [isIn, setIsIn] = useState(false);
  const gone = useRef(onGone);
  gone.current = onGone;
  useEffect(() => {
    // Wait one frame, so that the browser first draws the start position.
    const frame = requestAnimationFrame(() => setIsIn(isShown));
    const timer = isShown ? undefined : setTimeout(() => gone.current(), SLIDE_MILLISECONDS);
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [isShown]);

  return (
    <View onLayout={onLayout} style={[motion, isIn ? inPlace : above]}>
      {children}
    </View>
  );
}

const motion = { transitionProperty: 'opacity, transform', transitionDuration: `${SLIDE_MILLISECONDS}ms` } as ViewStyle;
const above: ViewStyle = { opacity: 0, transform: [{ translateY: -SLIDE_DISTANCE }] };
const inPlace: ViewStyle = { opacity: 1, transform: [{ translateY: 0 }] };
