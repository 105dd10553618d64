import { useEffect, useRef } from 'react';

/** How long the member sees the message that the time is no longer free. */
const FAILURE_SHOWN_MILLISECONDS = 2000;

/** Calls `goOn` once the member has had time to read that the booking failed. */
export function useAfterFailure(hasFailed: boolean, goOn: () => void): void {
  const newest = useRef(goOn);
  newest.current = goOn;
  useEffect(() => {
    if (!hasFailed) return;
    const timer = setTimeout(() => newest.current(), FAILURE_SHOWN_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [hasFailed]);
}
