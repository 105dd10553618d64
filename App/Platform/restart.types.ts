/** Reloads the whole app, as if it had just been opened. In browsers, `hidden` hides the page until the new one is there. */
export type Restart = (options?: { hidden?: boolean }) => void;
