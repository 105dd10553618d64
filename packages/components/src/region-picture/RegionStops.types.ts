import type { Region } from './regions';

export type RegionStopsProps = {
  regions: readonly Region[];
  selected: readonly string[];
  onPress: (code: string) => void;
  lang?: string;
  /** How much larger the picture is laid out than it is drawn at first. */
  enlarged: number;
};
