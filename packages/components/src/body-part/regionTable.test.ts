import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { inflateSync } from 'node:zlib';
import { codesAt } from '../region-picture/regions';
import { spokenName } from './regionNames';
import { type BodyPartRegion, FemaleBodyRegions, MaleBodyRegions } from './regionTable';

const at = (table: readonly BodyPartRegion[], x: number, y: number) =>
  codesAt(
    table.map(({ sz, coords }) => ({ code: sz, coords })),
    { x, y },
  );

/** Tells whether a point of the grid is on the body. The drawings are stored with a palette, row by row as they are. */
function readDrawing(name: string) {
  const file = readFileSync(join(__dirname, 'resources', `${name}.png`));
  const parts: Record<string, Buffer> = {};
  for (let at = 8; at < file.length; at += file.readUInt32BE(at) + 12) {
    parts[file.toString('latin1', at + 4, at + 8)] = file.subarray(at + 8, at + 8 + file.readUInt32BE(at));
  }
  const { IHDR, IDAT, tRNS } = parts as Record<'IHDR' | 'IDAT' | 'tRNS', Buffer>;
  const width = IHDR.readUInt32BE(0);
  const rows = inflateSync(IDAT);
  return (x: number, y: number) => {
    const [column, line] = [x, y].map((place) => Math.round((place * width) / 800)) as [number, number];
    return (tRNS[rows[line * (width + 1) + 1 + column] ?? 0] ?? 255) > 128;
  };
}

/** Points closer to the outline than this are not tested, since no finger is that precise. */
const SLACK = 4;

/** A region's row in the table, converted back to the drawings' grid. */
const row = (table: readonly BodyPartRegion[], id: number) => {
  const { gz, sz, coords, linked_ids } = table[id] as BodyPartRegion;
  return [gz, sz, coords.map((part, index) => Math.round(part * (index % 2 ? 1120 : 800))), linked_ids];
};

describe.each([
  ['male', MaleBodyRegions, 209, 160],
  ['female', FemaleBodyRegions, 203, 154],
])('the %s body', (name, table, rows, codes) => {
  test('has all parts that answers can contain, in order', () => {
    expect(table.map(({ id }) => id)).toEqual(Array.from({ length: rows }, (_row, id) => id));
    expect(new Set(table.map(({ sz }) => sz)).size).toBe(codes);
    const links = table.map(({ linked_ids = [] }) => linked_ids.length);
    expect([1, 3].map((count) => links.filter((length) => length === count).length)).toEqual([66, 8]);
  });

  test('selects only one part when its middle is tapped', () => {
    const missed = table.filter(({ sz, coords: [left, top, right, bottom] }) => {
      const hit = at(table, (left + right) / 2, (top + bottom) / 2);
      return left < right && top < bottom && String(hit) !== sz;
    });
    expect(missed).toEqual([]);
  });

  test('selects a part at every point, and two only where chest and breast meet', () => {
    const isOnBody = readDrawing(name);
    const isInside = (x: number, y: number) =>
      [-SLACK, SLACK].every((step) => isOnBody(x + step, y) && isOnBody(x, y + step));
    const hits = new Set<string>();
    let points = 0;
    // Half steps, because the edges of the regions lie on whole numbers.
    for (let y = SLACK + 0.5; y < 1120 - SLACK; y += 3) {
      for (let x = SLACK + 0.5; x < 800 - SLACK; x += 3) {
        if (!isInside(x, y)) continue;
        points += 1;
        const codes = at(table, x / 800, y / 1120);
        if (codes.length !== 1) hits.add(codes.join(' and ') || `nothing at ${x}, ${y}`);
      }
    }
    expect(points).toBeGreaterThan(30_000);
    expect([...hits]).toEqual(['suptho and sei(D)', 'suptho and sei(G)']);
  });

  test('has a name for every part', () => {
    expect(table.filter(({ sz }) => spokenName(sz, 'en') === sz)).toEqual([]);
  });
});

test('the parts are where older answers expect them', () => {
  expect(row(MaleBodyRegions, 0)).toEqual(['tet', 'fro', [144, 39, 256, 87], undefined]);
  expect(row(MaleBodyRegions, 4)).toEqual(['tet', 'ore(G)', [241, 87, 269, 135], [5]]);
  expect(row(MaleBodyRegions, 5)).toEqual(['tet', 'ore(G)', [531, 85, 559, 133], [4]]);
  expect(row(MaleBodyRegions, 17)).toEqual(['tet', 'ver(D)', [0, 0, 0, 0], undefined]);
  expect(row(MaleBodyRegions, 146)).toEqual(['bou', 'surlan', [369, 124, 431, 140], undefined]);
  expect(row(FemaleBodyRegions, 175)).toEqual(['sex', 'hym', [200, 0, 200, 0], undefined]);
  expect(at(MaleBodyRegions, 0.149, 0.266)).toEqual(['suptho', 'sei(D)']);
  // A point on the edge selects nothing.
  expect(at(MaleBodyRegions, 241 / 800, 111 / 1120)).toEqual([]);
});
