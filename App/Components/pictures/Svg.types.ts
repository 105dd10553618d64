import type { ReactNode } from 'react';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';

type Length = number | string;

type ShapeProps = {
  fill?: ColorValue;
  fillRule?: 'nonzero' | 'evenodd';
  fillOpacity?: number;
  stroke?: ColorValue;
  strokeWidth?: number;
  strokeLinecap?: 'butt' | 'round' | 'square';
  strokeLinejoin?: 'miter' | 'round' | 'bevel';
  strokeDasharray?: Length;
  strokeDashoffset?: Length;
  opacity?: number;
  transform?: string;
  testID?: string;
};

export type SvgProps = ShapeProps & {
  width?: Length;
  height?: Length;
  viewBox?: string;
  color?: ColorValue;
  style?: StyleProp<ViewStyle>;
  'aria-label'?: string;
  children?: ReactNode;
};

/** The caller chooses the line colours of drawings with several colours. */
export type DrawingProps = SvgProps & { fillLine?: string; accentFillLine?: string; fillLineInverted?: string };

export type GProps = ShapeProps & { children?: ReactNode };
export type PathProps = ShapeProps & { d: string };
export type CircleProps = ShapeProps & { cx?: Length; cy?: Length; r: Length };
export type RectProps = ShapeProps & { x?: Length; y?: Length; width: Length; height: Length; rx?: Length };
export type GradientProps = { id: string; x1: Length; y1: Length; x2: Length; y2: Length; children: ReactNode };
export type StopProps = { offset: Length; stopColor: ColorValue; stopOpacity?: number };
