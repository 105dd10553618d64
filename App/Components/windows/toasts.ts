import { useId, useLayoutEffect, useSyncExternalStore } from 'react';

export type ToastMessage = {
  type?: 'success' | 'info' | 'error';
  /** The title. */
  text1?: string;
  text2?: string;
  /** Without this, the notice is at the top of the screen. */
  position?: 'bottom';
  /** In milliseconds. With `Infinity`, the notice stays until the member closes it. */
  visibilityTime?: number;
};

const VISIBILITY_TIME = 4000;

let message: ToastMessage | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;
/** In the order in which they were mounted, so the last one is on top. */
let hosts: string[] = [];
const listeners = new Set<() => void>();

const tellHosts = () => {
  for (const listener of listeners) listener();
};

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Shows short notices. Each one replaces the last. */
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
 * The notice that a host has to show: only the topmost host gets it. When its window closes, the host below gets the
 * notice.
 */
export function useToastMessage(): ToastMessage | null {
  const id = useId();
  // Must be a layout effect: a plain one would keep the host of a hidden screen, and the notice would appear there
  // unseen.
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
