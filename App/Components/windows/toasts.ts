import { useId, useLayoutEffect, useSyncExternalStore } from 'react';

export type ToastMessage = {
  type?: 'success' | 'info' | 'error';
  /** The title. */
  text1?: string;
  text2?: string;
  /** In milliseconds. With `Infinity` it stays until the member dismisses it. */
  visibilityTime?: number;
};

const VISIBILITY_TIME = 4000;

let message: ToastMessage | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;
/** In the order in which they were mounted: the last one lies on top of all others. */
let hosts: string[] = [];
const listeners = new Set<() => void>();

const tellHosts = () => {
  for (const listener of listeners) listener();
};

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Short notices that any screen or routine may show. A new one takes the place of the last. */
export const toast = {
  show(next: ToastMessage): void {
    clearTimeout(timer);
    const { visibilityTime = VISIBILITY_TIME } = next;
    if (Number.isFinite(visibilityTime)) timer = setTimeout(toast.hide, visibilityTime);
    message = next;
    tellHosts();
  },
  hide(): void {
    clearTimeout(timer);
    message = null;
    tellHosts();
  },
};

/**
 * What a host has to show: the topmost one has the message, the others have none. When a window closes, its message
 * moves on to the host beneath.
 */
export function useToastMessage(): ToastMessage | null {
  const id = useId();
  // Other effects outlast a screen that is hidden with its window still closing, and nobody would see the notice there.
  useLayoutEffect(() => {
    hosts = [...hosts, id];
    tellHosts();
    return () => {
      hosts = hosts.filter((host) => host !== id);
      tellHosts();
    };
  }, [id]);
  return useSyncExternalStore(subscribe, () => (hosts.at(-1) === id ? message : null));
}
