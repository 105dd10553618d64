import type { ViewStyle } from 'react-native';

/** The outer corners of a stack of rows. */
export const corners = (index: number, count: number, radius: number): ViewStyle => ({
  ...(index === 0 && { borderTopLeftRadius: radius, borderTopRightRadius: radius }),
  ...(index === count - 1 && { borderBottomLeftRadius: radius, borderBottomRightRadius: radius }),
});
