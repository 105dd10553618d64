import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** Where a sheet can rest: distances from the top of its container, the highest place first. */
export type SnapPoints = readonly [open: number, ...number[]];

export const lowestOf = (points: SnapPoints): number => points.at(-1) ?? points[0];

/** A drag down has to go far to close a sheet; a quick flick up opens it. */
const TOSS_DOWN = 0.1;
const TOSS_UP = 0.5;

/** Where a sheet comes to rest when the finger lifts. The speed is in points a second; down counts as positive. */
export function restingPoint(points: SnapPoints, from: number, drag: number, speed: number): number {
  const projected = from + drag + (drag > 0 ? TOSS_DOWN : TOSS_UP) * speed;
  const distance = (point: number) => Math.abs(point - projected);
  return points.reduce((nearest, point) => (distance(point) < distance(nearest) ? point : nearest));
}

export type SheetMotion = ReturnType<typeof createSheetMotion>;

/** All that moves a sheet, each part driven by something else: they add up to its position. */
export function createSheetMotion(points: SnapPoints, place: number) {
  const [open] = points;
  const closed = Math.max(lowestOf(points), open + 1);
  const rest = new Animated.Value(place);
  const drag = new Animated.Value(0);
  /** How far the content was scrolled when the finger came down on it: so much only scrolls it back. */
  const scrolled = new Animated.Value(0);
  const sum = Animated.subtract(Animated.add(rest, drag), scrolled);
  const position = sum.interpolate({ inputRange: [open, closed], outputRange: [open, closed], extrapolate: 'clamp' });
  const openness = sum.interpolate({ inputRange: [open, closed], outputRange: [1, 0], extrapolate: 'clamp' });
  return { rest, drag, scrolled, position, openness };
}

/** How the sheet's owner moves it: its own motion is added to that. */
export function transformOf(style: StyleProp<ViewStyle>) {
  const { transform } = StyleSheet.flatten(style) ?? {};
  return Array.isArray(transform) ? transform : [];
}
