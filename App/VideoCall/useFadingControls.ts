import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '../Components/motion/nativeDriver';

const AT_FIRST_MILLISECONDS = 5000;
const AFTER_A_TOUCH_MILLISECONDS = 3000;

/** The controls of a call leave the picture to those who talk, and come back when it is touched. */
export function useFadingControls() {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isUIVisible, setIsUIVisible] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const fadeUIAfter = useCallback(
    (milliseconds: number) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        Animated.timing(opacity, { toValue: 0, useNativeDriver }).start();
        setIsUIVisible(false);
      }, milliseconds);
    },
    [opacity],
  );

  useEffect(() => {
    fadeUIAfter(AT_FIRST_MILLISECONDS);
    return () => clearTimeout(timer.current);
  }, [fadeUIAfter]);

  const showUI = () => {
    // Starting it ends the fading that may be under way.
    Animated.timing(opacity, { toValue: 1, duration: 50, useNativeDriver }).start();
    fadeUIAfter(AFTER_A_TOUCH_MILLISECONDS);
    setIsUIVisible(true);
  };

  return { opacity, isUIVisible, showUI };
}
