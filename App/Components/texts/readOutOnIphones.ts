import { AccessibilityInfo } from 'react-native';

/** iOS is the one system that does not read out live regions. Written like this, the others don't load what speaks. */
export function readOutOnIphones(text: string): void {
  if (process.env.EXPO_OS === 'ios') AccessibilityInfo.announceForAccessibility(text);
}
