import { useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useTheme } from 'styled-components/native';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { useReducedMotion } from '../Components/motion/useReducedMotion';
import { hexToRgba } from './hexToRgba';

const SIZE = 120;
/** The pulse durations in milliseconds. They differ, so that the rings don't pulse together. */
const RINGS = [2000, 3500, 5200];
const DISCS = [186, 224, 256, 290];

function AnimatedRing({ duration }: { duration: number }) {
  const [opacity] = useState(() => new Animated.Value(0));
  const [scale] = useState(() => new Animated.Value(1));
  const isReduced = useReducedMotion();

  // A layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    if (isReduced) return;
    // An endless animation must not count as an interaction, or code that waits for animations would wait endlessly.
    const move = (value: Animated.Value, toValue: number, milliseconds: number) =>
      Animated.timing(value, { toValue, duration: milliseconds, useNativeDriver, isInteraction: false });
    const glow = Animated.loop(Animated.sequence([move(opacity, 0.3, duration / 2), move(opacity, 0, duration / 2)]));
    const grow = Animated.loop(move(scale, 1.3, duration));
    glow.start();
    grow.start();
    return () => {
      glow.stop();
      grow.stop();
    };
  }, [opacity, scale, duration, isReduced]);

  return <Animated.View style={[styles.ring, { opacity, transform: [{ scale }] }]} />;
}

/** Pulses around the caller's picture. */
export function GlowingHalo() {
  const { colors } = useTheme();
  const backgroundColor = hexToRgba(colors.white, 0.05);
  return (
    <View style={styles.halo} pointerEvents="none">
      {RINGS.map((duration) => (
        <AnimatedRing key={duration} duration={duration} />
      ))}
      {DISCS.map((size) => (
        <View key={size} style={[styles.disc, { width: size, height: size, borderRadius: size, backgroundColor }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  halo: { position: 'absolute', width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  ring: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 3,
    borderColor: '#fff',
  },
  disc: { position: 'absolute', zIndex: 1 },
});
