import type { Uncached } from './uncached.types';

/**
 * Services on other origins refuse requests with a header that they haven't allowed, and sign-in providers don't allow
 * `Cache-Control`. With this option browsers add it themselves, without asking. They also store no answer that the next
 * person at a shared computer could read.
 */
export const uncached: Uncached = (headers) => {
  headers.delete('Cache-Control');
  return { headers, cache: 'no-store' };
};
