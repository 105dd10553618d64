import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, type View } from 'react-native';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { keyboardUse } from '../Platform/keyboardUse';

const AT_FIRST_MILLISECONDS = 5000;
const AFTER_A_TOUCH_MILLISECONDS = 3000;

/**
 * The controls of a call leave the picture to those who talk, and come back at a touch or a key. They stay while the
 * keyboard is at one of them: hidden controls are disabled, and the member could not hang up.
 */
export function useFadingControls() {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isUIVisible, setIsUIVisible] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const controls = useRef<View>(null);

  const fadeUIAfter = useCallback(
    (milliseconds: number) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        if (keyboardUse.isIn(controls.current)) return fadeUIAfter(AFTER_A_TOUCH_MILLISECONDS);
        Animated.timing(opacity, { toValue: 0, useNativeDriver }).start();
        setIsUIVisible(false);
      }, milliseconds);
    },
    [opacity],
  );

  const showUI = useCallback(() => {
    // Starting it ends the fading that may be under way.
    Animated.timing(opacity, { toValue: 1, duration: 50, useNativeDriver }).start();
    fadeUIAfter(AFTER_A_TOUCH_MILLISECONDS);
    setIsUIVisible(true);
  }, [opacity, fadeUIAfter]);

  useEffect(() => {
    fadeUIAfter(AT_FIRST_MILLISECONDS);
    return () => clearTimeout(timer.current);
  }, [fadeUIAfter]);
  useEffect(() => keyboardUse.onKey(showUI), [showUI]);

  return { controls, opacity, isUIVisible, showUI };
}
