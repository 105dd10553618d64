import type { ViewStyle } from 'react-native';

/** Rounds the outer corners of the first and last row in a stack. */
export const corners = (index: number, count: number, radius: number): ViewStyle => ({
  ...(index === 0 && { borderTopLeftRadius: radius, borderTopRightRadius: radius }),
  ...(index === count - 1 && { borderBottomLeftRadius: radius, borderBottomRightRadius: radius }),
});
