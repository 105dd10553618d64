import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Font, parse } from 'opentype.js';
import type { TextStyle } from 'react-native';

/** A stretch of a text in one style. */
export type Run = {
  text: string;
  style: TextStyle;
};

/** A run's part of one line, and where it begins. */
export type Piece = Run & { left: number; width: number };

export type Line = {
  pieces: Piece[];
  width: number;
  height: number;
};

const fonts = new Map<string, Font>();

/** Where a font or picture of the app is. Jest gives its path from a folder inside of `node_modules`. */
export const fileAt = (testUri: string) => join(process.cwd(), testUri.replace(/^(\.\.\/)+/, ''));

/** Called with the fonts that the app loads, by the names that its texts use. */
export function loadFonts(faces: Record<string, { testUri: string }>): void {
  for (const [name, { testUri }] of Object.entries(faces)) {
    const file = readFileSync(fileAt(testUri));
    fonts.set(name, parse(new Uint8Array(file).buffer));
  }
}

/** Texts without one of our fonts get the system's, which is about as wide as Roboto. */
export function fontOf({ fontFamily = '' }: TextStyle): Font {
  const font = fonts.get(fontFamily) ?? fonts.get('Roboto-Regular');
  if (!font) throw new Error('A text was measured before the app had loaded its fonts');
  return font;
}

const sizeOf = ({ fontSize = 14 }: TextStyle) => fontSize;

const widths = new Map<string, number>();

function widthOf({ text, style }: Run): number {
  const { letterSpacing = 0 } = style;
  const key = `${style.fontFamily} ${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    width = fontOf(style).getAdvanceWidth(text, 1);
    widths.set(key, width);
  }
  return width * sizeOf(style) + text.length * letterSpacing;
}

function heightOf(style: TextStyle): number {
  const { ascender, descender, unitsPerEm } = fontOf(style);
  return style.lineHeight ?? Math.ceil((sizeOf(style) * (ascender - descender)) / unitsPerEm);
}

function transformed({ text, style }: Run): Run {
  return { text: style.textTransform === 'uppercase' ? text.toUpperCase() : text, style };
}

/** The widest word, which phones would break in its middle if it had less room. */
export const widestWord = (runs: Run[]): number =>
  Math.max(
    0,
    ...runs
      .map(transformed)
      .flatMap(({ text, style }) => text.split(/[\s\u00a0]|(?<=[-/@.])/).map((word) => widthOf({ text: word, style }))),
  );

/** Breaks a text into lines between its words. */
export function linesOf(runs: Run[], room: number, most = Infinity): Line[] {
  const lines: Line[] = [];
  let line: Line | undefined;
  const begin = (style: TextStyle) => {
    line = { pieces: [], width: 0, height: heightOf(style) };
    lines.push(line);
    return line;
  };
  for (const { text, style } of runs.map(transformed)) {
    for (const [index, paragraph] of text.split('\n').entries()) {
      if (index > 0 || !line) begin(style);
      for (const word of paragraph.split(/(?<=[ -])/)) {
        // A space at the end of a line takes no room.
        const needed = widthOf({ text: word.trimEnd(), style });
        let now = line ?? begin(style);
        if (now.width > 0 && now.width + needed > room + 0.01) now = begin(style);
        const last = now.pieces.at(-1);
        const width = widthOf({ text: word, style });
        if (last?.style === style) {
          last.text += word;
          last.width += width;
        } else now.pieces.push({ text: word, style, left: now.width, width });
        now.width += width;
        now.height = Math.max(now.height, heightOf(style));
      }
    }
  }
  return lines.slice(0, most);
}
