import { Path, Svg } from '../Components/pictures/Svg';
import { Colors } from '../Themes/colors';

type Props = { lines: string; accent: string };

const drawing =
  ({ lines, accent }: Props) =>
  () => (
    <Svg
      width={140}
      height={140}
      viewBox="0 0 48 48"
      fill="none"
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <Path d={accent} fill={Colors.accent} stroke={Colors.accent} />
      <Path d={lines} stroke={Colors.text} />
    </Svg>
  );

/** A shield with a lock on it. */
export const SecurityDrawing = drawing({
  lines: 'M24 4l16 6v12c0 10-6 17.5-16 22C14 39.5 8 32 8 22V10zM20 22v-3.5a4 4 0 0 1 8 0V22',
  accent: 'M18.5 22h11a1 1 0 0 1 1 1v7a1 1 0 0 1-1 1h-11a1 1 0 0 1-1-1v-7a1 1 0 0 1 1-1z',
});

/** A bell that has something to tell. */
export const BellDrawing = drawing({
  lines: 'M10 35h28c-3-3-4-6-4-11v-3a10 10 0 0 0-20 0v3c0 5-1 8-4 11zM20 39a4 4 0 0 0 8 0M24 11V8',
  accent: 'M34 8a4 4 0 1 0 .01 0z',
});

/** A card with a face and some lines of text. */
export const HealthCardDrawing = drawing({
  lines: 'M7 11h34a3 3 0 0 1 3 3v20a3 3 0 0 1-3 3H7a3 3 0 0 1-3-3V14a3 3 0 0 1 3-3zM27 19h11M27 24h11M27 29h7',
  accent: 'M15 17a4 4 0 1 0 .01 0zM8.5 31.5c0-3.5 2.5-5 6.5-5s6.5 1.5 6.5 5z',
});
