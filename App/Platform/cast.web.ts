import type { Cast } from './cast.types';

/** Browsers bring a way of their own to show a page on a television. */
export const cast: Cast = {
  useReceiver: () => undefined,
  CastButton: () => null,
};
