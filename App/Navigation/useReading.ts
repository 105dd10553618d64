import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { spreadOut } from '../Core/pauses';
import { selectIsActive } from '../Core/state/appSession';
import { useAppSelector } from '../Store/hooks';

/**
 * Reads what a screen shows each time it comes into view, and when `about` changes. Another device may have changed it
 * while the app was away, so a return to the app reads it, too, within a few seconds.
 */
export function useReading(read: () => void, about?: string): void {
  const isFocused = useIsFocused();
  const isActive = useAppSelector(selectIsActive);
  const wasActive = useRef(isActive);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `read` is a new function at each drawing, and `about` asks for another reading
  useEffect(() => {
    const hasReturned = isActive && !wasActive.current;
    wasActive.current = isActive;
    if (!isFocused || !isActive) return;
    if (!hasReturned) return read();
    const timer = setTimeout(read, spreadOut());
    return () => clearTimeout(timer);
  }, [isFocused, isActive, about]);
}
