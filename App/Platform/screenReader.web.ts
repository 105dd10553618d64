import type { ScreenReader } from './screenReader.types';

/** Browsers keep it to themselves. */
export const screenReader: ScreenReader = { watch: () => () => {} };
