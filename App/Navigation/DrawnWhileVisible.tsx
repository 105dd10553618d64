import { type ReactNode, Suspense, use, useEffect, useState } from 'react';

function Pause({ until, children }: { until?: Promise<never>; children: ReactNode }) {
  if (until) use(until);
  return children;
}

/** Hidden screens keep their state but are not drawn again until they are seen. */
export function DrawnWhileVisible({ isVisible, children }: { isVisible: boolean; children: ReactNode }) {
  // Never kept, and new for each pause: React remembers who waits for a promise for as long as that promise lives.
  const [pause, setPause] = useState<Promise<never>>();
  useEffect(() => {
    if (isVisible) return;
    // One more draw first, in which the screen learns that it has lost the focus.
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
