import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type Size = { width: number; height: number };
export type Point = { x: number; y: number };

/** Returns the content to its first size and place. */
export type ZoomHandle = { reset: () => void };

export type ZoomBounds = {
  /** The window through which the content is seen. */
  crop: Size;
  /** The content at its largest, as which it is laid out: so it is sharp at any zoom. */
  content: Size;
  minimumZoomScale: number;
  maximumZoomScale: number;
};

export type PanAndZoomProps = ZoomBounds & {
  /** Whether the content can be enlarged and moved. */
  zoom: boolean;
  /** Is told where in the content, at its largest, a tap was. */
  onTap?: (at: Point) => void;
  zoomRef?: Ref<ZoomHandle>;
  /** Room at the top and at the bottom is left free by what is seen at first. */
  style?: StyleProp<Pick<ViewStyle, 'paddingTop' | 'paddingBottom'>>;
  children?: ReactNode;
};
