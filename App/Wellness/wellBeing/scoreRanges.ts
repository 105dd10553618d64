import { Colors } from '../../Themes';

const MID = '#EABB13';

/** The ranges of scores from 0 to 100, both ends included. */
const RANGES_OF_SCORES = [
  { type: 'Low', lowest: 0, highest: 50 },
  { type: 'Mid', lowest: 51, highest: 75 },
  { type: 'High', lowest: 76, highest: 100 },
] as const;

export type RangeType = (typeof RANGES_OF_SCORES)[number]['type'];
export const RangeTypes: readonly RangeType[] = RANGES_OF_SCORES.map(({ type }) => type);

export const BAR_COLORS: Readonly<Record<RangeType, string>> = {
  Low: Colors.rejectButtonBg,
  Mid: MID,
  High: Colors.acceptButtonBg,
};

/** The range of a score, and its position within that range in per cent. */
export function getScoreRangeData(score?: number): { calculatedType?: RangeType; percentage?: number } {
  const range = RANGES_OF_SCORES.find(
    ({ lowest, highest }) => score !== undefined && lowest <= score && score <= highest,
  );
  if (!range || score === undefined) return {};
  const { type, lowest, highest } = range;
  return { calculatedType: type, percentage: ((score - lowest) * 100) / (highest - lowest) };
}

export type Range = 'LOW' | 'MID' | 'HIGH';

export const RANGE_COLORS: Readonly<Record<Range, string>> = {
  LOW: Colors.rejectButtonBg,
  MID,
  HIGH: Colors.acceptButtonBg,
};

/** The rating of an area of life, for an answer from 0 to 4. */
export function getScoreRange(value: number): Range {
  if (value === 0 || value === 1) return 'LOW';
  return value === 2 || value === 3 ? 'MID' : 'HIGH';
}
