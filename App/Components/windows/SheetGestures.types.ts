import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SheetMotion } from './sheetMotion';

export type SheetGesturesProps = {
  motion: SheetMotion;
  /** The distance from the sheet's highest position. Only there does the content scroll immediately. */
  belowOpen: number;
  isClosed: boolean;
  /** Called at the end of a drag, with its distance and speed. */
  onRelease: (drag: number, speed: number) => void;
  header: ReactNode;
  contentHeader: ReactNode;
  content: ReactNode;
  onlyHeaderDrags: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  scrollStyle?: StyleProp<ViewStyle>;
  scrollContentStyle?: StyleProp<ViewStyle>;
};
