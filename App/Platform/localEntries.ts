import type { Storage } from './storage.types';

/**
 * The browser's local storage, limited to names that begin with `prefix`. The functions are `async`, because some
 * browsers throw at any use of `localStorage`, and callers expect a rejection.
 */
export const localEntries = (prefix: string): Storage => ({
  get: async (key) => localStorage.getItem(prefix + key),
  set: async (key, value) => localStorage.setItem(prefix + key, value),
  remove: async (key) => localStorage.removeItem(prefix + key),
  keys: async () =>
    Object.keys(localStorage)
      .filter((name) => name.startsWith(prefix))
      .map((name) => name.slice(prefix.length)),
});
