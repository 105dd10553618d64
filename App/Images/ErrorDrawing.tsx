import { Path, Svg } from '../Components/Svg';
import type { DrawingProps } from '../Components/Svg.types';

/** A cloud that is a little sorry. */
export function ErrorDrawing({ fillLine = '#000000', accentFillLine, fillLineInverted, ...props }: DrawingProps) {
  return (
    <Svg width={120} height={90} viewBox="0 0 120 90" fill="none" strokeWidth={4} strokeLinecap="round" {...props}>
      <Path d="M30 76a21 21 0 0 1-1.5-42A31 31 0 0 1 88 29a24 24 0 0 1 2 47z" stroke={fillLine} />
      <Path d="M47 47v4M73 47v4M53 63q7-5 14 0" stroke={accentFillLine ?? fillLine} />
    </Svg>
  );
}
