import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { announce } from '../../Platform/announce';

/**
 * Reads out a text when it appears, because phones ignore the role "alert". On a covered screen it waits until the
 * member returns there.
 */
export function useSpokenAlert(text?: string | false): void {
  const screen = use(NavigationContext);
  useEffect(() => {
    if (!text) return;
    if (!screen || screen.isFocused()) return announce(text);
    const stop = screen.addListener('focus', () => {
      stop();
      announce(text);
    });
    return stop;
  }, [text, screen]);
}
