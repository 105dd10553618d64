import type { PrimaryTab } from './tabs';

export type HomeTabsProps = {
  /** At least one. */
  tabs: readonly PrimaryTab[];
  /** On wide windows the side menu stands in for the bar. */
  hasBar: boolean;
};
