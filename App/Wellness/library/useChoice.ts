import { useState } from 'react';

/**
 * A choice that is tried out in a window before it holds. It was made for something: with another `subject` everything
 * begins anew.
 */
export function useChoice<Choice>(initial: Choice, subject?: unknown) {
  const [last, setLast] = useState({ subject, tried: initial, applied: initial });
  const set = (tried: Choice, applied: Choice) => setLast({ subject, tried, applied });
  // For good: the earlier choice must not come back with its subject.
  if (last.subject !== subject) set(initial, initial);
  const { tried, applied } = last;
  return {
    tried,
    applied,
    choose: (choice: Choice) => set(choice, applied),
    apply: () => set(tried, tried),
    discard: () => set(applied, applied),
    clear: () => set(initial, initial),
  };
}

export type Choosing<Choice> = ReturnType<typeof useChoice<Choice>>;
