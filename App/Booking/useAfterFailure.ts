import { useEffect, useEffectEvent } from 'react';

/** How long the member is told that somebody else was faster. */
const FAILURE_SHOWN_MILLISECONDS = 2000;

/** Goes on when the member has read that a time could not be booked. */
export function useAfterFailure(hasFailed: boolean, goOn: () => void): void {
  const goOnNow = useEffectEvent(goOn);
  useEffect(() => {
    if (!hasFailed) return;
    const timer = setTimeout(() => goOnNow(), FAILURE_SHOWN_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [hasFailed]);
}
