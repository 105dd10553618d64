import { useState } from 'react';

/** A choice that only takes effect when the member applies it. A new `subject` resets it. */
export function useChoice<Choice>(initial: Choice, subject?: unknown) {
  const [last, setLast] = useState({ subject, tried: initial, applied: initial });
  const set = (tried: Choice, applied: Choice) => setLast({ subject, tried, applied });
  // Resets the stored choice, so that it doesn't come back with its old subject.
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
