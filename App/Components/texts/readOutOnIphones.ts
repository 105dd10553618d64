import { announce } from '../../Platform/announce';

/**
 * iOS is the only system that doesn't announce live regions. The check is written so that other builds leave out the
 * code.
 */
export function readOutOnIphones(text: string): void {
  if (process.env.EXPO_OS === 'ios') announce(text);
}
