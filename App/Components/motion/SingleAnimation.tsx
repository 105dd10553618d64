import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text } from 'react-native';
import { useNativeDriver } from './nativeDriver';

/** A random whole number from `from` to `from + count - 1`. */
const random = (from: number, count: number) => Math.floor(Math.random() * count + from);
const eitherWay = (distance: number) => Math.floor(distance * (Math.random() >= 0.5 ? 1 : -1));

const newParticle = () => ({
  left: random(40, 21),
  rise: -random(25, 176),
  fall: random(150, 101),
  wobble: eitherWay(Math.random() * 150 + 1),
  x: new Animated.Value(0),
  y: new Animated.Value(0),
  fade: new Animated.Value(0),
});

type Particle = ReturnType<typeof newParticle>;

function burst({ x, y, fade, rise, fall, wobble }: Particle) {
  const move = (value: Animated.Value, toValue: number, duration: number, easing?: (step: number) => number) =>
    Animated.timing(value, { toValue, duration, easing, useNativeDriver });
  const flutter = () => move(x, wobble + eitherWay(Math.random() * 4 + 5), random(50, 251));

  return Animated.parallel([
    Animated.stagger(135, [
      move(fade, 0.1, 10),
      move(x, wobble, 175),
      Animated.sequence([flutter(), flutter(), flutter(), flutter()]),
    ]),
    Animated.stagger(600, [
      Animated.sequence([move(y, rise, 140, Easing.ease), move(y, fall, random(950, 151), Easing.quad)]),
      move(fade, 1, 500),
    ]),
  ]);
}

/** One emoji that shoots up, floats down and disappears. */
export function SingleAnimation({ text, disabled }: { text: string; disabled: boolean }) {
  const [particle] = useState(newParticle);
  const [isPlaying, setIsPlaying] = useState(false);

  useEffect(() => {
    if (disabled) return;
    setIsPlaying(true);
    burst(particle).start(() => setIsPlaying(false));
  }, [disabled, particle]);

  const { left, x, y, fade } = particle;
  const opacity = fade.interpolate({ inputRange: [0, 0.1, 1], outputRange: [0, 1, 0] });
  return (
    <Animated.View
      aria-hidden
      pointerEvents="none"
      style={[
        styles.particle,
        // After the animation, the invisible emoji must not make the page longer.
        { left: `${left}%`, opacity, transform: [{ translateX: x }, { translateY: y }] },
        !isPlaying && styles.gone,
      ]}
    >
      <Text>{text}</Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  particle: { position: 'absolute', bottom: '50%' },
  gone: { display: 'none' },
});

export default SingleAnimation;
