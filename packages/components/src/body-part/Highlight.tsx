import { memo, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { type Coords, placeOf } from '../region-picture/regions';
import { useNativeDriver } from '../useNativeDriver';
import { pictures } from './resources';

export const FADE_MILLISECONDS = 300;

/** Enlarges the rectangle by half, since the soft edge of the highlight lies outside it. */
function around([left, top, right, bottom]: Coords): Coords {
  const [across, down] = [(right - left) / 4, (bottom - top) / 4];
  return [left - across, top - down, right + across, bottom + down];
}

type HighlightProps = { coords: Coords; visible: boolean; animated: boolean };

/** The highlight over one rectangle of a selected part. */
export const Highlight = memo(({ coords, visible, animated }: HighlightProps) => {
  const [strength] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const duration = animated ? FADE_MILLISECONDS : 0;
    const fading = Animated.timing(strength, { toValue: visible ? 1 : 0, duration, useNativeDriver });
    fading.start();
    return () => fading.stop();
  }, [strength, visible, animated]);

  const opacity = strength.interpolate({ inputRange: [0, 1], outputRange: [0, 0.3] });
  const scale = strength.interpolate({ inputRange: [0, 1], outputRange: [0.8, 1] });
  return (
    <Animated.Image
      source={pictures.highlight}
      resizeMode="stretch"
      style={[placeOf(around(coords)), { opacity, transform: [{ scale }] }]}
    />
  );
});
