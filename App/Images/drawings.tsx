import { Path, Svg } from '../Components/Svg';
import type { SvgProps } from '../Components/Svg.types';

/** A drawing in one colour, which its caller gives as `fill`. */
const iconOf = (path: string) => (props: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="#000000" {...props}>
    <Path d={path} />
  </Svg>
);

/** A speech bubble with three lines of text cut out of it. */
export const messageTextIconFilled = iconOf(
  'M4 2h16a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H6l-4 4V4a2 2 0 0 1 2-2zM6 6v2h12V6zM6 9v2h12V9zM6 12v2h12v-2z',
);
