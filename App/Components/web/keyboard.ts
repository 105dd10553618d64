/** On phones, screen readers and outside keyboards press for us. */
export const followKeyboard = (): void => {};
