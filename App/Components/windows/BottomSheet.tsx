import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, Keyboard, type StyleProp, type ViewStyle } from 'react-native';
import { Metrics } from '../../Themes/metrics';
import { useNativeDriver } from '../motion/nativeDriver';
import { SheetGestures } from './SheetGestures';
import { createSheetMotion, lowestOf, restingPoint, type SheetMotion, type SnapPoints } from './sheetMotion';

export type BottomSheetHandle = {
  open(): void;
  close(): void;
  toggle(): void;
  /** Also closes the sheet, without animation, unless it is open and `staysOpen` is true. */
  updateSnapPoints(points: SnapPoints, staysOpen?: boolean): void;
  /** From 0 (closed) to 1 (open). */
  readonly drawerOpenAnimatedValue: SheetMotion['openness'];
};

export type BottomSheetProps = {
  ref?: Ref<BottomSheetHandle>;
  snapPoints?: SnapPoints;
  /** For content that handles drags itself. */
  disableContentPanHandlers?: boolean;
  /** Called with the index of the snap point at which the sheet has stopped. */
  onSnap?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  /** Members can drag the sheet by its header. A function gets how far the sheet is open. */
  HeaderComponent?: ReactNode | ((openness: SheetMotion['openness'], isOpen: boolean) => ReactNode);
  /** Stays in place above the scrolling content. */
  ContentHeaderComponent?: ReactNode;
  ContentBodyComponent?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  scrollStyle?: StyleProp<ViewStyle>;
  scrollContentStyle?: StyleProp<ViewStyle>;
};

const WHOLE_SCREEN: SnapPoints = [Metrics.statusBarHeight, Metrics.screenHeight];

const restAt = (points: SnapPoints, place: number) => ({ points, place, motion: createSheetMotion(points, place) });

/** A drawer over the screen that stops at fixed heights. */
export function BottomSheet({
  ref,
  snapPoints = WHOLE_SCREEN,
  disableContentPanHandlers = false,
  onSnap,
  HeaderComponent,
  ContentHeaderComponent,
  ContentBodyComponent,
  ...styles
}: BottomSheetProps) {
  const [sheet, setSheet] = useState(() => restAt(snapPoints, lowestOf(snapPoints)));
  const { points, place, motion } = sheet;
  const [highest] = points;
  const lowest = lowestOf(points);
  const isOpen = place === highest;

  const newestOnSnap = useRef(onSnap);
  newestOnSnap.current = onSnap;
  // An interrupted animation doesn't call `onSnap`.
  useEffect(() => () => motion.rest.stopAnimation(), [motion]);

  function snapTo(point: number, drag = 0, speed = 0) {
    if (point === lowest) Keyboard.dismiss();
    setSheet({ ...sheet, place: point });
    if (drag !== 0) {
      // Continue from where the finger has left the sheet.
      motion.rest.extractOffset();
      motion.rest.setValue(drag);
      motion.rest.flattenOffset();
    }
    motion.scrolled.setValue(0);
    motion.drag.setValue(0);
    Animated.spring(motion.rest, {
      toValue: point,
      velocity: speed,
      tension: 68,
      friction: 12,
      useNativeDriver,
    }).start(({ finished }) => {
      if (finished) newestOnSnap.current?.(points.indexOf(point));
    });
  }

  useImperativeHandle(ref, () => ({
    open: () => snapTo(highest),
    close: () => snapTo(lowest),
    toggle: () => snapTo(isOpen ? lowest : highest),
    updateSnapPoints: (next, staysOpen = false) =>
      setSheet((before) => restAt(next, staysOpen && before.place === before.points[0] ? next[0] : lowestOf(next))),
    drawerOpenAnimatedValue: motion.openness,
  }));

  return (
    <SheetGestures
      {...styles}
      motion={motion}
      belowOpen={place - highest}
      isClosed={place === lowest}
      onRelease={(drag, speed) => snapTo(restingPoint(points, place, drag, speed), drag, speed)}
      header={typeof HeaderComponent === 'function' ? HeaderComponent(motion.openness, isOpen) : HeaderComponent}
      contentHeader={ContentHeaderComponent}
      content={ContentBodyComponent}
      onlyHeaderDrags={disableContentPanHandlers}
    />
  );
}

export default BottomSheet;
