import { AccessibilityInfo } from 'react-native';

/**
 * iOS is the only system that doesn't announce live regions. The check is written so that other builds leave out the
 * code.
 */
export function readOutOnIphones(text: string): void {
  if (process.env.EXPO_OS === 'ios') AccessibilityInfo.announceForAccessibility(text);
}
