import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type Size = { width: number; height: number };
export type Point = { x: number; y: number };

/** Puts the content back to its first size and position. */
export type ZoomHandle = { reset: () => void };

export type ZoomBounds = {
  /** The size of the visible area. */
  crop: Size;
  /** The content's size at the largest zoom. It is laid out at this size, so that it stays sharp. */
  content: Size;
  minimumZoomScale: number;
  maximumZoomScale: number;
};

export type PanAndZoomProps = ZoomBounds & {
  /** Whether members can zoom and move the content. */
  zoom: boolean;
  /** Gets the position of the tap within the content at its largest size. */
  onTap?: (at: Point) => void;
  zoomRef?: Ref<ZoomHandle>;
  /** The padding at the top and bottom stays free until members zoom or move the content. */
  style?: StyleProp<Pick<ViewStyle, 'paddingTop' | 'paddingBottom'>>;
  children?: ReactNode;
};
