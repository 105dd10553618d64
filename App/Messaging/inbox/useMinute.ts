import { useEffect, useReducer } from 'react';

const MINUTE = 60_000;

/** Draws the component again each minute, for texts such as "5 minutes ago". */
export function useMinute(): number {
  const [minute, next] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const timer = setInterval(next, MINUTE);
    return () => clearInterval(timer);
  }, []);
  return minute;
}
