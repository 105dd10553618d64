/** On phones, the system handles keyboards. */
export const followKeyboard = (): void => {};
