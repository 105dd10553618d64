import { pictureOf } from './documents';

const drawing = (width: number, height: number, shapes: string) =>
  pictureOf(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><rect width="100%" height="100%" fill="#FFFCFA"/>` +
      `<g fill="#D3DEE6" stroke="#5F7789" stroke-width="2.5" stroke-linecap="round" stroke-linejoin="round">${shapes}</g></svg>`,
  );
const line = (path: string) => `<path d="${path}" fill="none"/>`;

const FACE =
  'M0 12C36 12 55 38 55 78C55 116 45 138 31 152C21 163 11 168 0 168S-21 163-31 152C-45 138-55 116-55 78C-55 38-36 12 0 12Z';
const BEHIND = 'M0 12C36 12 55 38 55 78C55 112 42 132 24 140Q0 148-24 140C-42 132-55 112-55 78C-55 38-36 12 0 12Z';
const NECK = 'M-26 140V182C-28 196-44 202-66 208H66C44 202 28 196 26 182V140Z';
const EARS = '<ellipse cx="-56" cy="101" rx="10" ry="20"/><ellipse cx="56" cy="101" rx="10" ry="20"/>';
const head = (x: number, outline: string) =>
  `<g transform="translate(${x})"><path d="${NECK}"/>${EARS}<path d="${outline}"/></g>`;

/** The pictures on which members point to answer. They are PNG files, because phones don't draw SVG there. */
export const questionPictures: Readonly<Record<string, () => Promise<Buffer>>> = {
  /** The front and the back. */
  head: drawing(
    320,
    210,
    head(80, FACE) +
      head(240, BEHIND) +
      line('M49 76Q60 70 70 76M90 76Q100 70 111 76M52 88Q60 94 68 88M92 88Q100 94 108 88') +
      line('M77 94C76 104 70 112 72 116Q80 122 88 116M64 136Q80 142 96 136'),
  ),
  back: drawing(
    300,
    360,
    '<path d="M126 0V50C122 66 96 70 76 74C44 80 26 96 24 128L8 360H60L70 190C78 260 84 300 78 360H222C216 300 222 260 230 190L240 360H292L276 128C274 96 256 80 224 74C204 70 178 66 174 50V0Z"/>' +
      line(
        'M150 70V330M104 106C98 140 116 166 134 180C148 160 148 130 144 110M196 106C202 140 184 166 166 180C152 160 152 130 156 110',
      ),
  ),
};
