import type { Point, Size } from '../pan-and-zoom/PanAndZoom.types';

/** Left, top, right and bottom, as fractions of the picture's width and height. */
export type Coords = readonly [left: number, top: number, right: number, bottom: number];

/** One rectangle of the picture. Rectangles with the same code are selected together. */
export type Region = {
  code: string;
  coords: Coords;
  /** The name for screen readers. */
  name: string;
  /** The left and right arrow keys jump from group to group. */
  group: string;
};

/** The largest size with this ratio of width to height that fits into the frame. */
export function fitInto({ width, height }: Size, shape: number): Size {
  return { width: Math.min(height * shape, width), height: Math.min(width / shape, height) };
}

/** The codes of the regions that contain a point, without duplicates. A point on an edge is in no region. */
export function codesAt(regions: readonly Pick<Region, 'code' | 'coords'>[], { x, y }: Point): string[] {
  const hit = regions.filter(
    ({ coords: [left, top, right, bottom] }) => left < x && x < right && top < y && y < bottom,
  );
  return [...new Set(hit.map(({ code }) => code))];
}

export const toggled = (selected: readonly string[], code: string): string[] =>
  selected.includes(code) ? selected.filter((other) => other !== code) : [...selected, code];

const percent = (part: number) => `${part * 100}%` as const;

export const placeOf = ([left, top, right, bottom]: Coords) => ({
  position: 'absolute' as const,
  left: percent(left),
  top: percent(top),
  width: percent(right - left),
  height: percent(bottom - top),
});

const hasSize = ({ coords: [left, top, right, bottom] }: Region) => left < right && top < bottom;

/** The regions for keyboards and screen readers: one for each code, at its first position. */
export function stopsOf(regions: readonly Region[]): Region[] {
  const first = new Map<string, Region>();
  for (const region of regions) if (hasSize(region) && !first.has(region.code)) first.set(region.code, region);
  return [...first.values()];
}

/** The first region of the next or previous group. */
export function groupStop(stops: readonly Region[], from: number, step: 1 | -1): number {
  const starts = stops.flatMap(({ group }, index) => (group === stops[index - 1]?.group ? [] : [index]));
  const current = starts.findLastIndex((start) => start <= from);
  return starts[Math.min(Math.max(current + step, 0), starts.length - 1)] ?? 0;
}
