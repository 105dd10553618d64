import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** The positions at which a sheet can stop, as distances from the top of its container, the highest position first. */
export type SnapPoints = readonly [open: number, ...number[]];

export const lowestOf = (points: SnapPoints): number => points.at(-1) ?? points[0];

/** How far a sheet continues after a quick drag: less when dragged down, so that it doesn't close by accident. */
const TOSS_DOWN = 0.1;
const TOSS_UP = 0.5;

/** The snap point at which a sheet stops after a drag. The speed is in points per second; downwards is positive. */
export function restingPoint(points: SnapPoints, from: number, drag: number, speed: number): number {
  const projected = from + drag + (drag > 0 ? TOSS_DOWN : TOSS_UP) * speed;
  const distance = (point: number) => Math.abs(point - projected);
  return points.reduce((nearest, point) => (distance(point) < distance(nearest) ? point : nearest));
}

export type SheetMotion = ReturnType<typeof createSheetMotion>;

/** The animated values of a sheet. Its position is their sum. */
export function createSheetMotion(points: SnapPoints, place: number) {
  const [open] = points;
  const closed = Math.max(lowestOf(points), open + 1);
  const rest = new Animated.Value(place);
  const drag = new Animated.Value(0);
  /**
   * How far the content was scrolled when the drag began. The drag first scrolls it back, and only then moves the
   * sheet.
   */
  const scrolled = new Animated.Value(0);
  const sum = Animated.subtract(Animated.add(rest, drag), scrolled);
  const position = sum.interpolate({ inputRange: [open, closed], outputRange: [open, closed], extrapolate: 'clamp' });
  const openness = sum.interpolate({ inputRange: [open, closed], outputRange: [1, 0], extrapolate: 'clamp' });
  return { rest, drag, scrolled, position, openness };
}

/** The caller's own transforms, to which the sheet's movement is added. */
export function transformOf(style: StyleProp<ViewStyle>) {
  const { transform } = StyleSheet.flatten(style) ?? {};
  return Array.isArray(transform) ? transform : [];
}
