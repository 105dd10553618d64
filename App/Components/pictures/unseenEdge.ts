/** For shapes that are drawn by their background alone: forced colours remove it, and show transparent borders. */
export const unseenEdge = { borderWidth: 2, borderColor: 'transparent' } as const;
