import { useEffect, useState } from 'react';

/** The longest double click. Nobody reads what is new and reaches for it in less. */
const PAUSE_MILLISECONDS = 500;

const paused = { pointerEvents: 'none' } as const;

/**
 * Other buttons take the place of "Retry", and some tell the care team that no time suits the member. The second click
 * of a double click must not hit them, so the part of the page with the returned style takes no clicks for a moment.
 */
export function useRetry(retry: () => void): [onRetry: () => void, style: typeof paused | undefined] {
  const [isPaused, setIsPaused] = useState(false);
  useEffect(() => {
    if (!isPaused) return;
    const timer = setTimeout(() => setIsPaused(false), PAUSE_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [isPaused]);

  function onRetry() {
    setIsPaused(true);
    retry();
  }
  return [onRetry, isPaused ? paused : undefined];
}
