import { type ReactNode, Suspense, use, useEffect, useState } from 'react';

const never = new Promise<never>(() => {});

function Pause({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  if (isOn) use(never);
  return children;
}

/** Hidden screens keep their state but are not drawn again until they are seen. */
export function DrawnWhileVisible({ isVisible, children }: { isVisible: boolean; children: ReactNode }) {
  const [hasSettled, setHasSettled] = useState(false);
  useEffect(() => {
    if (isVisible) return;
    // One more draw first, in which the screen learns that it has lost the focus.
    const timer = setTimeout(() => setHasSettled(true));
    return () => {
      clearTimeout(timer);
      setHasSettled(false);
    };
  }, [isVisible]);
  return (
    <Suspense>
      <Pause isOn={!isVisible && hasSettled}>{children}</Pause>
    </Suspense>
  );
}
