import type { PrimaryTab } from './tabs';

export type HomeTabsProps = {
  /** Must not be empty. */
  tabs: readonly PrimaryTab[];
  /** False on wide windows, where the side menu replaces the bar. */
  hasBar: boolean;
};
