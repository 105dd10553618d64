import type { Cast } from './cast.types';

/** Browsers have their own way to show a page on a television. */
export const cast: Cast = {
  useReceiver: () => undefined,
  CastButton: () => null,
};
