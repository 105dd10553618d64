import type { Reachability, Reading } from './reachability.types';

/** The browser's own word. Asking an outside address would show "offline" in every closed network. */
const reading = (): Reading => ({ isConnected: navigator.onLine, isInternetReachable: navigator.onLine });

export const reachability: Reachability = {
  read: async () => reading(),
  onChange(listener) {
    const tell = () => listener(reading());
    window.addEventListener('online', tell);
    window.addEventListener('offline', tell);
    return () => {
      window.removeEventListener('online', tell);
      window.removeEventListener('offline', tell);
    };
  },
};
