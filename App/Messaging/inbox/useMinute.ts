import { useEffect, useReducer } from 'react';

const MINUTE = 60_000;

/** Counts the minutes while something is shown that tells how long ago something was. */
export function useMinute(): number {
  const [minute, next] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const timer = setInterval(next, MINUTE);
    return () => clearInterval(timer);
  }, []);
  return minute;
}
