import { unstable_createElement as createElement } from 'react-native-web';
import type { CircleProps, GProps, GradientProps, PathProps, RectProps, StopProps, SvgProps } from './Svg.types';

// Browsers support SVG themselves, and the package for phones would enlarge the first script.
export const Svg = ({ style, ...props }: SvgProps) =>
  createElement('svg', { 'aria-hidden': !props['aria-label'], ...props, style: [keepsItsSize, style] });
export const G = (props: GProps) => createElement('g', props);
export const Path = (props: PathProps) => createElement('path', props);
export const Circle = (props: CircleProps) => createElement('circle', props);
export const Rect = (props: RectProps) => createElement('rect', props);
export const LinearGradient = (props: GradientProps) => createElement('linearGradient', props);
export const Stop = (props: StopProps) => createElement('stop', props);

/** Otherwise browsers would squeeze the drawing beside a long text, unlike phones. */
const keepsItsSize = { flexShrink: 0 };
