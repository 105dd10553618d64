import type { Storage } from './storage.types';

/**
 * The browser's local storage, for all names that begin with `prefix`. The functions are `async` so that a browser which
 * forbids even to mention `localStorage` makes them reject, not throw.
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
