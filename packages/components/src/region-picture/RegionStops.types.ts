import type { Region } from './regions';

export type RegionStopsProps = {
  regions: readonly Region[];
  selected: readonly string[];
  onPress: (code: string) => void;
  lang?: string;
  /** The largest zoom. The picture is laid out at that size, so outlines are drawn thicker by this factor. */
  enlarged: number;
};
