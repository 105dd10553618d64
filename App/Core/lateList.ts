import { useSyncExternalStore } from 'react';

/** A list to which features add when they join the app. Components that use it are then drawn again. */
export function lateList<Entry>() {
  let entries: readonly Entry[] = [];
  const listeners = new Set<() => void>();
  const get = () => entries;
  function subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }
  return {
    get,
    use: () => useSyncExternalStore(subscribe, get),
    add(more: readonly Entry[] = []): void {
      if (more.length === 0) return;
      entries = [...entries, ...more];
      for (const listener of listeners) listener();
    },
  };
}
