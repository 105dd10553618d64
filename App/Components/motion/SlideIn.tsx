import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { SLIDE_DISTANCE, SLIDE_MILLISECONDS, type SlideInProps } from './SlideIn.types';

export function SlideIn({ isShown, onGone, onLayout, children }: SlideInProps) {
  const presence = useRef(new Animated.Value(0)).current;
  const gone = useRef(onGone);
  gone.current = onGone;
  useEffect(() => {
    const toValue = isShown ? 1 : 0;
    const motion = Animated.timing(presence, { toValue, duration: SLIDE_MILLISECONDS, useNativeDriver: true });
    motion.start(({ finished }) => finished && !isShown && gone.current());
    return () => motion.stop();
  }, [isShown, presence]);

  const translateY = presence.interpolate({ inputRange: [0, 1], outputRange: [-SLIDE_DISTANCE, 0] });
  return (
    <Animated.View onLayout={onLayout} style={{ opacity: presence, transform: [{ translateY }] }}>
      {children}
    </Animated.View>
  );
}
