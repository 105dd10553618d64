/**
 * For shapes that consist only of a background: high-contrast modes remove backgrounds, but show transparent borders.
 */
export const unseenEdge = { borderWidth: 2, borderColor: 'transparent' } as const;
