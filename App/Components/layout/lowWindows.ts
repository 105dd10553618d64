/** Phones lay out their screens for one height. */
export const followScrolling = (): void => {};
