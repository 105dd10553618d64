import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { useReducedMotion } from '../Components/motion/useReducedMotion';
import { Colors } from '../Themes';

const PULSE_MILLISECONDS = 2000;

/** Pulses behind the questions while the member waits. */
export function IntakePulsatingView() {
  const [pulse] = useState(() => new Animated.Value(0));
  const isStill = useReducedMotion();

  // A layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    if (isStill) return;
    const run = (toValue: number) =>
      Animated.timing(pulse, {
        toValue,
        duration: PULSE_MILLISECONDS,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver,
      });
    const breath = Animated.loop(Animated.sequence([run(1), run(0)]));
    breath.start();
    return () => breath.stop();
  }, [isStill, pulse]);

  return <Animated.View style={[StyleSheet.absoluteFill, styles.colour, { opacity: pulse }]} />;
}

const styles = StyleSheet.create({ colour: { backgroundColor: Colors.appPulseBg, pointerEvents: 'none' } });
