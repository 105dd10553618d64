/** Only browser windows can be too low for fixed headers and footers. */
export const followScrolling = (): void => {};
