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
  /** The sheet is closed by it, without any motion, unless an open one is to stay open. */
  updateSnapPoints(points: SnapPoints, staysOpen?: boolean): void;
  /** From 0, closed, to 1, open. */
  readonly drawerOpenAnimatedValue: SheetMotion['openness'];
};

export type BottomSheetProps = {
  ref?: Ref<BottomSheetHandle>;
  snapPoints?: SnapPoints;
  /** For content that has drags of its own. */
  disableContentPanHandlers?: boolean;
  /** The sheet has come to rest at the point of this index. */
  onSnap?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  /** Drags the sheet. Given as a function, it can follow how far the sheet is open. */
  HeaderComponent?: ReactNode | ((openness: SheetMotion['openness'], isOpen: boolean) => ReactNode);
  /** Stands still above what scrolls. */
  ContentHeaderComponent?: ReactNode;
  ContentBodyComponent?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  scrollStyle?: StyleProp<ViewStyle>;
  scrollContentStyle?: StyleProp<ViewStyle>;
};

const WHOLE_SCREEN: SnapPoints = [Metrics.statusBarHeight, Metrics.screenHeight];

const restAt = (points: SnapPoints, place: number) => ({ points, place, motion: createSheetMotion(points, place) });

/** A drawer that lies over the screen and comes to rest at fixed heights. */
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
  // A spring that is stopped did not arrive: nobody hears of it.
  useEffect(() => () => motion.rest.stopAnimation(), [motion]);

  function snapTo(point: number, drag = 0, speed = 0) {
    if (point === lowest) Keyboard.dismiss();
    setSheet({ ...sheet, place: point });
    if (drag !== 0) {
      // It goes on from where the finger has left it.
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
