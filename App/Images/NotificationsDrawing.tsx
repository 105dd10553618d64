import { Path, Svg } from '../Components/pictures/Svg';
import type { DrawingProps } from '../Components/pictures/Svg.types';

/** A phone on which two notifications have arrived, one light and one dark. */
export function NotificationsDrawing({ fillLine, fillLineInverted, accentFillLine, ...props }: DrawingProps) {
  return (
    <Svg
      width={320}
      height={170}
      viewBox="0 0 320 170"
      fill="none"
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
      {...props}
    >
      <Path d="M98 168V34a24 24 0 0 1 24-24h76a24 24 0 0 1 24 24v134M146 26h28" stroke={fillLine} />
      <Path
        d="M76 46h168a12 12 0 0 1 12 12v24a12 12 0 0 1-12 12H76a12 12 0 0 1-12-12V58a12 12 0 0 1 12-12z"
        fill={fillLine}
      />
      <Path
        d="M76 106h168a12 12 0 0 1 12 12v24a12 12 0 0 1-12 12H76a12 12 0 0 1-12-12v-24a12 12 0 0 1 12-12z"
        fill={fillLineInverted}
        stroke={fillLine}
      />
      <Path d="M118 64h64M118 77h108" stroke={fillLineInverted} />
      <Path d="M118 124h84M118 137h52" stroke={fillLine} />
      <Path
        d="M91 81c-7-4.3-10.5-8-10.5-12.3a5.5 5.5 0 0 1 10.5-2.7a5.5 5.5 0 0 1 10.5 2.7c0 4.3-3.5 8-10.5 12.3z"
        fill={accentFillLine ?? fillLineInverted}
      />
      <Path d="M82 131l6.5 6.5l12-13" stroke={accentFillLine ?? fillLine} />
    </Svg>
  );
}
