import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SheetMotion } from './sheetMotion';

export type SheetGesturesProps = {
  motion: SheetMotion;
  /** How far the sheet lies below its highest place. There, and only there, its content scrolls at once. */
  belowOpen: number;
  isClosed: boolean;
  /** The finger has lifted: how far it went, and how fast it was. */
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
