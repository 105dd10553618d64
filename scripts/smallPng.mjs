// Writes pictures with at most 256 colours. This halves their size, and is enough because our drawings have few
// colours.
import { crc32, deflateSync } from 'node:zlib';

const MOST_COLOURS = 256;
/** Colours that differ by no more than this look the same at the edge of a shape. */
const ALIKE = 8;

const distance = (a, b) => Math.max(...a.map((channel, index) => Math.abs(channel - b[index])));

/** Chooses the most frequent colours, leaving out those that look like one already chosen. */
function choosePalette(colours) {
  const palette = [];
  for (const { rgba } of [...colours.values()].sort((a, b) => b.count - a.count)) {
    if (palette.length === MOST_COLOURS) break;
    if (palette.every((chosen) => distance(chosen, rgba) > ALIKE)) palette.push(rgba);
  }
  return palette;
}

function nearest(palette, rgba) {
  const distances = palette.map((chosen) => distance(chosen, rgba));
  return distances.indexOf(Math.min(...distances));
}

function chunk(type, data) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const framed = Buffer.alloc(body.length + 8);
  framed.writeUInt32BE(data.length, 0);
  body.copy(framed, 4);
  framed.writeUInt32BE(crc32(body), body.length + 4);
  return framed;
}

/** `pixels` are red, green, blue and alpha, with the colours already multiplied by alpha. */
export function smallPng({ pixels, width, height }) {
  const colours = new Map();
  for (let at = 0; at < pixels.length; at += 4) {
    const key = pixels.readUInt32BE(at);
    const colour = colours.get(key);
    if (colour) colour.count++;
    else {
      const alpha = pixels[at + 3];
      const [red, green, blue] = pixels
        .subarray(at, at + 3)
        .map((channel) => Math.round((channel * 255) / (alpha || 1)));
      colours.set(key, { count: 1, rgba: [red, green, blue, alpha] });
    }
  }
  const palette = choosePalette(colours);
  for (const colour of colours.values()) colour.index = nearest(palette, colour.rgba);

  // Each row begins with a zero, which means that it has no filter.
  const rows = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      rows[y * (width + 1) + x + 1] = colours.get(pixels.readUInt32BE((y * width + x) * 4)).index;
    }
  }

  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 3, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(palette.flatMap((rgba) => rgba.slice(0, 3)))),
    chunk('tRNS', Buffer.from(palette.map(([, , , alpha]) => alpha))),
    chunk('IDAT', deflateSync(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}
