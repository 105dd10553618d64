const INPUTS = ['keydown', 'pointerdown', 'wheel'];

/** Calls the listener whenever the member types, presses or scrolls. Returns a function that removes it. */
export function onMemberInput(listener: () => void): () => void {
  // `capture` runs this before the page's own listeners, which may stop an event.
  const options = { capture: true, passive: true };
  for (const input of INPUTS) addEventListener(input, listener, options);
  return () => {
    for (const input of INPUTS) removeEventListener(input, listener, options);
  };
}
