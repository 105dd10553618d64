import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { spreadOut } from '../Core/pauses';
import { selectIsActive } from '../Core/state/appSession';
import { useAppSelector } from '../Store/hooks';

/**
 * Loads a screen's data whenever the screen becomes visible, and when `about` changes. It also reloads a few seconds
 * after a return to the app, since the data may have changed on another device.
 */
export function useReading(read: () => void, about?: string): void {
  const isFocused = useIsFocused();
  const isActive = useAppSelector(selectIsActive);
  const wasActive = useRef(isActive);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `read` is a new function at each drawing
  useEffect(() => {
    const hasReturned = isActive && !wasActive.current;
    wasActive.current = isActive;
    if (!isFocused || !isActive) return;
    if (!hasReturned) return read();
    const timer = setTimeout(read, spreadOut());
    return () => clearTimeout(timer);
  }, [isFocused, isActive, about]);
}
