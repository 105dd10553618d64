import { labelOf } from './regionNames';
import { femaleZones, maleZones } from './zones';

/** Positions on the drawings' grid. */
export type ZoneRow = readonly [code: string, left: number, top: number, right: number, bottom: number];
export type Zone = readonly [zone: string, rows: readonly ZoneRow[]];

export type BodyPartRegion = {
  id: number;
  /** Left, top, right and bottom, as fractions of the picture's width and height. */
  coords: readonly [number, number, number, number];
  shape: 'rect';
  gz: string;
  /** The code that is selected, reported and sent. */
  sz: string;
  text: string;
  /** Ids of the other rectangles of the same part. */
  linked_ids?: readonly number[];
};

const WIDTH = 800;
const HEIGHT = 1120;

function tableOf(zones: readonly Zone[], labels: Readonly<Record<string, string>> = {}): readonly BodyPartRegion[] {
  const rows = zones.flatMap(([gz, inZone]) => inZone.map((row) => ({ gz, row })));
  return rows.map(({ gz, row: [sz, left, top, right, bottom] }, id) => {
    // Parts in two zones, such as a shoulder, have never been linked.
    const linked_ids = rows.flatMap((other, index) =>
      index !== id && other.gz === gz && other.row[0] === sz ? [index] : [],
    );
    return {
      id,
      coords: [left / WIDTH, top / HEIGHT, right / WIDTH, bottom / HEIGHT],
      shape: 'rect',
      gz,
      sz,
      text: labels[sz] ?? labelOf(sz),
      ...(linked_ids.length > 0 && { linked_ids }),
    };
  });
}

export const MaleBodyRegions = tableOf(maleZones);
export const FemaleBodyRegions = tableOf(femaleZones, { vag: 'intérieur vagin' });
