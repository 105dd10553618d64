import type { ReactNode } from 'react';

type ClippedProps = {
  /** Where it is opaque, the rest is seen. */
  mask: ReactNode;
  children: ReactNode;
};

/** Only iPhones clip quickly enough; elsewhere a highlight may reach a little past the body. */
export const Clipped = ({ children }: ClippedProps) => children;
