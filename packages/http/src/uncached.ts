import type { Uncached } from './uncached.types';

/** On phones, each client sets the headers that its service needs. */
export const uncached: Uncached = (headers) => ({ headers });
