import type { ReactNode } from 'react';

type ClippedProps = {
  /** The children are visible where this is opaque. */
  mask: ReactNode;
  children: ReactNode;
};

/** Clipping is fast enough only on iPhones. On other devices, a highlight may extend slightly beyond the body. */
export const Clipped = ({ children }: ClippedProps) => children;
