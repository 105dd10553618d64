import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, type View } from 'react-native';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { keyboardUse } from '../Platform/keyboardUse';
import { screenReader } from '../Platform/screenReader';

const AT_FIRST_MILLISECONDS = 5000;
const AFTER_A_TOUCH_MILLISECONDS = 3000;

/**
 * Fades out the controls during a call, and shows them again at a touch or a key press. They stay while one of them has
 * the keyboard focus, or a phone's screen reader is on: hidden controls are disabled, so the member couldn't hang up.
 */
export function useFadingControls() {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isUIVisible, setIsUIVisible] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const controls = useRef<View>(null);
  const isReaderOn = useRef(false);

  const fadeUIAfter = useCallback(
    (milliseconds: number) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        const isNeeded = isReaderOn.current || keyboardUse.isIn(controls.current);
        if (isNeeded) return fadeUIAfter(AFTER_A_TOUCH_MILLISECONDS);
        Animated.timing(opacity, { toValue: 0, useNativeDriver }).start();
        setIsUIVisible(false);
      }, milliseconds);
    },
    [opacity],
  );

  const showUI = useCallback(() => {
    // This also stops a fade-out that is still running.
    Animated.timing(opacity, { toValue: 1, duration: 50, useNativeDriver }).start();
    fadeUIAfter(AFTER_A_TOUCH_MILLISECONDS);
    setIsUIVisible(true);
  }, [opacity, fadeUIAfter]);

  useEffect(() => {
    fadeUIAfter(AT_FIRST_MILLISECONDS);
    return () => clearTimeout(timer.current);
  }, [fadeUIAfter]);
  useEffect(() => keyboardUse.onKey(showUI), [showUI]);
  useEffect(
    () =>
      screenReader.watch((isOn) => {
        isReaderOn.current = isOn;
        if (isOn) showUI();
      }),
    [showUI],
  );

  return { controls, opacity, isUIVisible, showUI };
}
