import { Path, Svg } from '../Components/pictures/Svg';
import type { DrawingProps, SvgProps } from '../Components/pictures/Svg.types';

type Parts = {
  /** Width and height of the drawing's paper, 24 when left out. */
  paper?: number;
  lines?: string;
  solid?: string;
  accentLines?: string;
  accentSolid?: string;
};

/**
 * Solid parts have lines around them, as wide as all others, so that an icon keeps its size when it is filled: what is
 * cut out of one must be a unit larger on every side.
 */
const drawing =
  ({ paper = 24, lines, solid, accentLines, accentSolid }: Parts) =>
  ({ fill, fillLine, accentFillLine, fillLineInverted, ...props }: DrawingProps) => {
    const line = fillLine ?? fill ?? accentFillLine ?? '#000000';
    const accent = accentFillLine ?? line;
    return (
      <Svg
        width={paper}
        height={paper}
        viewBox={`0 0 ${paper} ${paper}`}
        fill="none"
        fillRule="evenodd"
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
        {...props}
      >
        {accentSolid && <Path d={accentSolid} fill={accent} stroke={accent} />}
        {accentLines && <Path d={accentLines} stroke={accent} />}
        {solid && <Path d={solid} fill={line} stroke={line} />}
        {lines && <Path d={lines} stroke={line} />}
      </Svg>
    );
  };

const home = 'M4 10.3L12 4l8 6.3V19a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1z';
const person = 'M12 3.5a4 4 0 1 0 0 8a4 4 0 0 0 0-8zM4 20.5c0-3.6 3.3-5.5 8-5.5s8 1.9 8 5.5z';
const heart =
  'M12 20C6.2 16.3 3 13 3 9.3C3 6.5 5.1 4.5 7.6 4.5c1.9 0 3.5 1 4.4 2.7c.9-1.7 2.5-2.7 4.4-2.7c2.5 0 4.6 2 4.6 4.8c0 3.7-3.2 7-9 10.7z';
const sun = 'M6.5 18a5.5 5.5 0 0 1 11 0z';
const sunbeams = 'M2.5 18h19M12 5v3.5M4.5 9.2l2.2 2.2M19.5 9.2l-2.2 2.2';
const shoe = 'M3 6.5c2 .9 4.2.3 5.3-2l4 4.3c1.5 1.6 3.2 2.1 5.2 2.4c2.2.4 3.5 1.6 3.5 3.8H3z';
const sole = 'M3 19h18';
const petal = 'M12 4.5c2.5 2.2 3.8 4.7 3.8 7.5s-1.3 5.3-3.8 7.5c-2.5-2.2-3.8-4.7-3.8-7.5s1.3-5.3 3.8-7.5z';
const bubble =
  'M12 4c5.1 0 9 3.3 9 7.5S17.1 19 12 19c-1.1 0-2.2-.2-3.2-.5L4 20.5l1-4.2c-1.3-1.3-2-3-2-4.8C3 7.3 6.9 4 12 4z';
const hole = (x: number) => `M${x} 9.4a2.1 2.1 0 1 0 0 4.2a2.1 2.1 0 0 0 0-4.2z`;
const compass = 'M12 3a9 9 0 1 0 0 18a9 9 0 0 0 0-18z';
const dollar =
  'M15 9.6c-.4-1-1.5-1.6-3-1.6c-1.7 0-3 .8-3 2s1 1.7 3 2s3 .8 3 2s-1.3 2-3 2c-1.5 0-2.6-.6-3-1.6M12 6.5V8M12 16v1.5';

export const homeIcon = drawing({ lines: `${home}M9.5 20v-4a2.5 2.5 0 0 1 5 0v4` });
export const homeIconFilled = drawing({ solid: `${home}M8.5 20v-4a3.5 3.5 0 0 1 7 0v4z` });
export const todayIcon = drawing({ lines: sun + sunbeams });
export const todayIconFilled = drawing({ solid: sun, lines: sunbeams });
export const moveIcon = drawing({ lines: `${shoe}${sole}M11.5 8l-1.7 1.6M14.2 10.3l-1.6 1.7` });
export const moveIconFilled = drawing({ solid: shoe, lines: sole });
export const mindIcon = drawing({
  lines: `${petal}M7.8 10.4c-1.8-.9-3.7-1.2-5.8-.9c.3 6 4 10 10 10s9.7-4 10-10c-2.1-.3-4 0-5.8.9`,
});
export const mindIconFilled = drawing({
  solid:
    'M12 5.3c1.8 2 2.7 4.2 2.7 6.5s-.9 4.5-2.7 6.5c-1.8-2-2.7-4.2-2.7-6.5s.9-4.5 2.7-6.5zM3 11c1.2 0 2.2.2 3.1.6c.1 2.8.9 5.2 2.5 7.3C5.2 17.8 3.2 15 3 11zM21 11c-1.2 0-2.2.2-3.1.6c-.1 2.8-.9 5.2-2.5 7.3c3.4-1.1 5.4-3.9 5.6-7.9z',
});
export const chatIcon = drawing({ lines: `${bubble}M7.5 11.5h.01M12 11.5h.01M16.5 11.5h.01` });
export const chatIconFilled = drawing({ solid: `${bubble}${hole(7.5)}${hole(12)}${hole(16.5)}` });
export const browseIcon = drawing({ lines: `${compass}M15.8 8.2l-2.3 5.3l-5.3 2.3l2.3-5.3z` });
export const browseIconFilled = drawing({ solid: `${compass}M17.8 6.2l-3.6 8l-8 3.6l3.6-8z` });
export const messageTextIcon = drawing({
  lines: 'M6.5 17H19a2 2 0 0 0 2-2V5a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v15.5zM7 8h10M7 12h10',
});
export const accountIcon = drawing({ lines: person });
export const accountIconFilled = drawing({ solid: person });
export const wellnessIcon = drawing({ lines: heart });
export const wellnessIconFilled = drawing({ solid: heart });
export const wellBeingIndex = drawing({
  lines: 'M4.5 18.5a9.5 9.5 0 1 1 15 0M12 13.5l3.5-4M12 13.5h.01',
});
export const groups = drawing({
  lines:
    'M9 5a3.5 3.5 0 1 0 0 7a3.5 3.5 0 0 0 0-7zM2 20c0-3.2 2.8-5 7-5s7 1.8 7 5zM15.5 5.2a3.5 3.5 0 0 1 0 6.6M18.5 15.4c2.2.7 3.5 2.3 3.5 4.6',
});
export const wellnessCenter = drawing({ lines: `${heart}M3.5 11.5H8l1.7-3l2.6 5.5l1.7-2.5h2.5` });
export const calendarIcon = drawing({
  lines: 'M5 5h14a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM3 10h18M8 3v4M16 3v4',
});
export const dollarRoundIcon = drawing({ lines: compass + dollar });
export const dollarSquareIcon = drawing({
  lines: `M6 3h12a3 3 0 0 1 3 3v12a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3z${dollar}`,
});
export const leafIcon = drawing({
  lines: 'M6.5 17.5C3 10 9 4 20.5 4c.5 10.5-5.5 17-14 13.5zM3.5 21c1.5-4.5 5-8.5 10-10.5',
});
export const copyIcon = drawing({
  lines:
    'M10 8h9a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-9a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM4.5 16H4a1 1 0 0 1-1-1V5a2 2 0 0 1 2-2h10a1 1 0 0 1 1 1v.5',
});
export const copiedIcon = drawing({
  lines:
    'M10 8h9a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-9a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM4.5 16H4a1 1 0 0 1-1-1V5a2 2 0 0 1 2-2h10a1 1 0 0 1 1 1v.5M11.5 14.8l2.2 2.2l4-4.5',
});
export const sendMessage = drawing({ solid: 'M4 4.5L20.5 12L4 19.5l1.2-5.3L13 12L5.2 9.8z' });
export const arrowLeftIcon = drawing({ lines: 'M20 12H4.5M11 5l-7 7l7 7' });

/** By the keys that the configuration gives the commitments. */
export const commitments = {
  goals: drawing({
    paper: 48,
    lines: 'M24 5l15 5v12c0 9.5-5.5 16.5-15 21C14.5 38.5 9 31.5 9 22V10z',
    accentSolid:
      'M24 31c-5-3.2-8-6.1-8-9.5c0-2.6 2-4.5 4.2-4.5c1.6 0 3 .9 3.8 2.4c.8-1.5 2.2-2.4 3.8-2.4c2.2 0 4.2 1.9 4.2 4.5c0 3.4-3 6.3-8 9.5z',
  }),
  data: drawing({
    paper: 48,
    lines: 'M15 4h18a4 4 0 0 1 4 4v32a4 4 0 0 1-4 4H15a4 4 0 0 1-4-4V8a4 4 0 0 1 4-4zM21.5 9h5',
    accentSolid: 'M18 23h12v10H18z',
    accentLines: 'M20 23v-3a4 4 0 0 1 8 0v3',
  }),
  safety: drawing({
    paper: 48,
    lines: 'M5 22.5L24 7l19 15.5M10 18.5V38a3 3 0 0 0 3 3h22a3 3 0 0 0 3-3V18.5',
    accentSolid:
      'M24 20c5 0 8.5 2.8 8.5 6.5S29 33 24 33c-1 0-2-.1-2.9-.4L17 34l1-3.2c-1.6-1.1-2.5-2.6-2.5-4.3C15.5 22.8 19 20 24 20z',
  }),
  respect: drawing({
    paper: 48,
    lines:
      'M13.5 19a5 5 0 1 0 0 10a5 5 0 0 0 0-10zM4 43c0-5.5 4-9 9.5-9s9.5 3.5 9.5 9zM34.5 19a5 5 0 1 0 0 10a5 5 0 0 0 0-10zM25 43c0-5.5 4-9 9.5-9s9.5 3.5 9.5 9z',
    accentSolid:
      'M24 16c-4-2.6-6.3-4.9-6.3-7.5c0-2 1.5-3.5 3.3-3.5c1.3 0 2.4.7 3 1.9c.6-1.2 1.7-1.9 3-1.9c1.8 0 3.3 1.5 3.3 3.5c0 2.6-2.3 4.9-6.3 7.5z',
  }),
};

/** A speech bubble with three lines of text cut out of it. */
export const messageTextIconFilled = (props: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="#000000" {...props}>
    <Path d="M0 0h24v24H0z" fill="none" />
    <Path d="M4 2h16a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H6l-4 4V4a2 2 0 0 1 2-2zM6 6v2h12V6zM6 9v2h12V9zM6 12v2h12v-2z" />
  </Svg>
);
