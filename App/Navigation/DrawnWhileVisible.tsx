import { type ReactNode, Suspense, use, useEffect, useState } from 'react';

function Pause({ until, children }: { until?: Promise<never>; children: ReactNode }) {
  if (until) use(until);
  return children;
}

/** Hidden screens keep their state, but don't render again until they are visible. */
export function DrawnWhileVisible({ isVisible, children }: { isVisible: boolean; children: ReactNode }) {
  // Use a new promise for each pause: React keeps everything that waits for a promise in memory as long as the promise
  // exists.
  const [pause, setPause] = useState<Promise<never>>();
  useEffect(() => {
    if (isVisible) return;
    // Wait for one more render, in which the screen learns that it has lost the focus.
    const timer = setTimeout(() => setPause(new Promise(() => {})));
    return () => {
      clearTimeout(timer);
      setPause(undefined);
    };
  }, [isVisible]);
  return (
    <Suspense>
      <Pause until={isVisible ? undefined : pause}>{children}</Pause>
    </Suspense>
  );
}
