/**
 * The parts of a drawing, as path data. Lines are two units wide. Solid parts have the same lines around them, so that
 * an icon keeps its size when it is filled: what is cut out of one must be a unit larger on every side.
 */
export type DrawingParts = {
  /** Width and height of the drawing's paper, 24 when left out. */
  paper?: number;
  lines?: string;
  solid?: string;
  accentLines?: string;
  accentSolid?: string;
};

const home = 'M4 10.300L12 4l8 6.300V19a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1z';
const person = 'M12 3.500a4 4 0 1 0 0 8a4 4 0 0 0 0-8zM4 20.500c0-3.600 3.300-5.500 8-5.500s8 1.900 8 5.500z';
const heart =
  'M12 20C6.200 16.300 3 13 3 9.300C3 6.500 5.100 4.500 7.600 4.500c1.900 0 3.500 1 4.400 2.700c.9-1.700 2.500-2.700 4.400-2.700c2.500 0 4.600 2 4.600 4.800c0 3.700-3.200 7-9 10.700z';
const sun = 'M6.500 18a5.500 5.500 0 0 1 11 0z';
const sunbeams = 'M2.500 18h19M12 5v3.500M4.500 9.200l2.200 2.200M19.500 9.200l-2.200 2.200';
const shoe =
  'M3 6.500c2 .9 4.200.3 5.300-2l4 4.300c1.500 1.600 3.200 2.100 5.200 2.400c2.200.4 3.500 1.600 3.500 3.800H3z';
const sole = 'M3 19h18';
const petal =
  'M12 4.500c2.500 2.200 3.800 4.700 3.800 7.500s-1.300 5.300-3.800 7.500c-2.500-2.200-3.800-4.700-3.800-7.500s1.300-5.300 3.800-7.500z';
const bubble =
  'M12 4c5.100 0 9 3.300 9 7.500S17.100 19 12 19c-1.100 0-2.200-.2-3.200-.5L4 20.500l1-4.200c-1.300-1.300-2-3-2-4.800C3 7.300 6.900 4 12 4z';
const hole = (x: number) => `M${x} 9.400a2.100 2.100 0 1 0 0 4.200a2.100 2.100 0 0 0 0-4.200z`;
const compass = 'M12 3a9 9 0 1 0 0 18a9 9 0 0 0 0-18z';
const dollar =
  'M15 9.600c-.4-1-1.500-1.600-3-1.600c-1.700 0-3 .8-3 2s1 1.700 3 2s3 .8 3 2s-1.300 2-3 2c-1.500 0-2.600-.6-3-1.600M12 6.500V8M12 16v1.500';

/** What only signed-in members see. */
export const memberDrawings = {
  homeIcon: { lines: `${home}M9.500 20v-4a2.500 2.500 0 0 1 5 0v4` },
  homeIconFilled: { solid: `${home}M8.500 20v-4a3.500 3.500 0 0 1 7 0v4z` },
  todayIcon: { lines: sun + sunbeams },
  todayIconFilled: { solid: sun, lines: sunbeams },
  moveIcon: { lines: `${shoe}${sole}M11.500 8l-1.700 1.600M14.200 10.300l-1.600 1.700` },
  moveIconFilled: { solid: shoe, lines: sole },
  mindIcon: {
    lines: `${petal}M7.800 10.400c-1.800-.9-3.700-1.200-5.800-.9c.3 6 4 10 10 10s9.700-4 10-10c-2.100-.3-4 0-5.800.9`,
  },
  mindIconFilled: {
    solid:
      'M12 5.300c1.800 2 2.700 4.200 2.700 6.500s-.9 4.500-2.700 6.500c-1.800-2-2.700-4.200-2.700-6.500s.9-4.500 2.700-6.500zM3 11c1.200 0 2.200.2 3.100.6c.1 2.800.9 5.200 2.500 7.300C5.200 17.800 3.200 15 3 11zM21 11c-1.200 0-2.200.2-3.100.6c-.1 2.800-.9 5.200-2.500 7.300c3.400-1.100 5.400-3.900 5.600-7.900z',
  },
  chatIcon: { lines: `${bubble}M7.500 11.500h.01M12 11.500h.01M16.500 11.500h.01` },
  chatIconFilled: { solid: `${bubble}${hole(7.5)}${hole(12)}${hole(16.5)}` },
  browseIcon: { lines: `${compass}M15.800 8.200l-2.300 5.300l-5.300 2.300l2.300-5.300z` },
  browseIconFilled: { solid: `${compass}M17.800 6.200l-3.600 8l-8 3.600l3.600-8z` },
  messageTextIcon: { lines: 'M6.500 17H19a2 2 0 0 0 2-2V5a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v15.500zM7 8h10M7 12h10' },
  accountIcon: { lines: person },
  accountIconFilled: { solid: person },
  wellnessIcon: { lines: heart },
  wellnessIconFilled: { solid: heart },
  wellBeingIndex: { lines: 'M4.500 18.500a9.500 9.500 0 1 1 15 0M12 13.500l3.500-4M12 13.500h.01' },
  groups: {
    lines:
      'M9 5a3.500 3.500 0 1 0 0 7a3.500 3.500 0 0 0 0-7zM2 20c0-3.200 2.800-5 7-5s7 1.800 7 5zM15.500 5.200a3.500 3.500 0 0 1 0 6.600M18.500 15.400c2.200.7 3.500 2.300 3.500 4.600',
  },
  wellnessCenter: { lines: `${heart}M3.500 11.500H8l1.700-3l2.600 5.500l1.700-2.500h2.500` },

  calendarIcon: {
    lines: 'M5 5h14a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM3 10h18M8 3v4M16 3v4',
  },
  dollarRoundIcon: { lines: compass + dollar },
  dollarSquareIcon: { lines: `M6 3h12a3 3 0 0 1 3 3v12a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3z${dollar}` },
  leafIcon: {
    lines: 'M6.500 17.500C3 10 9 4 20.500 4c.5 10.500-5.500 17-14 13.500zM3.500 21c1.500-4.500 5-8.500 10-10.500',
  },
  copyIcon: {
    lines:
      'M10 8h9a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-9a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM4.500 16H4a1 1 0 0 1-1-1V5a2 2 0 0 1 2-2h10a1 1 0 0 1 1 1v.5',
  },
  copiedIcon: {
    lines:
      'M10 8h9a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-9a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM4.500 16H4a1 1 0 0 1-1-1V5a2 2 0 0 1 2-2h10a1 1 0 0 1 1 1v.5M11.500 14.800l2.200 2.200l4-4.500',
  },
  sendMessage: { solid: 'M4 4.500L20.500 12L4 19.500l1.200-5.300L13 12L5.200 9.800z' },
  commitmentGoals: {
    paper: 48,
    lines: 'M24 5l15 5v12c0 9.500-5.500 16.500-15 21C14.500 38.500 9 31.500 9 22V10z',
    accentSolid:
      'M24 31c-5-3.200-8-6.100-8-9.500c0-2.600 2-4.500 4.200-4.500c1.600 0 3 .9 3.800 2.400c.8-1.500 2.200-2.400 3.800-2.400c2.200 0 4.200 1.900 4.200 4.500c0 3.400-3 6.300-8 9.500z',
  },
  commitmentData: {
    paper: 48,
    lines: 'M15 4h18a4 4 0 0 1 4 4v32a4 4 0 0 1-4 4H15a4 4 0 0 1-4-4V8a4 4 0 0 1 4-4zM21.500 9h5',
    accentSolid: 'M18 23h12v10H18z',
    accentLines: 'M20 23v-3a4 4 0 0 1 8 0v3',
  },
  commitmentSafety: {
    paper: 48,
    lines: 'M5 22.500L24 7l19 15.500M10 18.500V38a3 3 0 0 0 3 3h22a3 3 0 0 0 3-3V18.500',
    accentSolid:
      'M24 20c5 0 8.500 2.800 8.500 6.500S29 33 24 33c-1 0-2-.1-2.900-.4L17 34l1-3.200c-1.600-1.100-2.500-2.600-2.500-4.300C15.500 22.800 19 20 24 20z',
  },
  commitmentRespect: {
    paper: 48,
    lines:
      'M13.500 19a5 5 0 1 0 0 10a5 5 0 0 0 0-10zM4 43c0-5.500 4-9 9.500-9s9.500 3.500 9.500 9zM34.500 19a5 5 0 1 0 0 10a5 5 0 0 0 0-10zM25 43c0-5.500 4-9 9.500-9s9.500 3.500 9.500 9z',
    accentSolid:
      'M24 16c-4-2.600-6.300-4.900-6.300-7.500c0-2 1.500-3.500 3.300-3.500c1.300 0 2.400.7 3 1.900c.6-1.200 1.700-1.900 3-1.900c1.800 0 3.300 1.500 3.300 3.500c0 2.600-2.300 4.900-6.300 7.500z',
  },
  arrowLeftIcon: { lines: 'M20 12H4.500M11 5l-7 7l7 7' },
} satisfies Record<string, DrawingParts>;
