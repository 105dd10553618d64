import type { AccessibilityActionInfo, AccessibilityRole } from 'react-native';

/** What the system's screen reader needs to be told. iPhones follow other rules than Android and browsers. */
export interface ReaderRules {
  readonly tabRole: AccessibilityRole;
  /** What to list as the actions of an element whose value changes in steps. */
  readonly stepActions: AccessibilityActionInfo[];
  /** Whether members hear the name of a group before what is in it. */
  readonly readsGroupNames: boolean;
}
