export const impactLight = (): void => {};
