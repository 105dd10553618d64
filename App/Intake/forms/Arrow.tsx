import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../../Components/motion/nativeDriver';
import { useReducedMotion } from '../../Components/motion/useReducedMotion';

const TURN_MILLISECONDS = 250;

/** Points to the right, or down when its section is open. To turn, one of its two bars slides along the other. */
export function Arrow({ isActive, color }: { isActive: boolean; color: string }) {
  const [turn] = useState(() => new Animated.Value(isActive ? 1 : 0));
  const isStill = useReducedMotion();
  useEffect(() => {
    const slide = Animated.timing(turn, {
      toValue: isActive ? 1 : 0,
      duration: isStill ? 0 : TURN_MILLISECONDS,
      useNativeDriver,
    });
    slide.start();
    return () => slide.stop();
  }, [isActive, isStill, turn]);

  const between = (closed: number, open: number) =>
    turn.interpolate({ inputRange: [0, 1], outputRange: [closed, open] });
  const bar = { position: 'absolute', backgroundColor: color } as const;
  return (
    <View style={styles.box} aria-hidden>
      <Animated.View
        style={[
          styles.turned,
          { transform: [{ rotate: '45deg' }, { translateX: between(0, 2) }, { translateY: between(2, 0) }] },
        ]}
      >
        <View style={[bar, { right: 0, width: 2, height: 9 }]} />
        <Animated.View style={[bar, { right: 0, width: 9, height: 2, transform: [{ translateY: between(0, 7) }] }]} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 16, height: 16, alignItems: 'center', justifyContent: 'center' },
  turned: { width: 9, height: 9 },
});
