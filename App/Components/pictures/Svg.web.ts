import { unstable_createElement as createElement } from 'react-native-web';
import type { CircleProps, GProps, GradientProps, PathProps, RectProps, StopProps, SvgProps } from './Svg.types';

// A browser draws SVG by itself; the package for phones would only make the first script heavier.
export const Svg = ({ style, ...props }: SvgProps) =>
  createElement('svg', { 'aria-hidden': !props['aria-label'], ...props, style: [keepsItsSize, style] });
export const G = (props: GProps) => createElement('g', props);
export const Path = (props: PathProps) => createElement('path', props);
export const Circle = (props: CircleProps) => createElement('circle', props);
export const Rect = (props: RectProps) => createElement('rect', props);
export const LinearGradient = (props: GradientProps) => createElement('linearGradient', props);
export const Stop = (props: StopProps) => createElement('stop', props);

/** As on phones. A browser would squeeze it beside a long text. */
const keepsItsSize = { flexShrink: 0 };
