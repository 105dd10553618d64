const INPUTS = ['keydown', 'pointerdown', 'wheel'];

/** Calls back whenever the member types, presses or scrolls; returns what ends that. */
export function onMemberInput(listener: () => void): () => void {
  // Before the page's own listeners, which may keep an event to themselves.
  const options = { capture: true, passive: true };
  for (const input of INPUTS) addEventListener(input, listener, options);
  return () => {
    for (const input of INPUTS) removeEventListener(input, listener, options);
  };
}
