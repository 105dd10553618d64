import type { Reachability, Reading } from './reachability.types';

/** Uses only what the browser reports. Checking an outside address would show "offline" in closed networks. */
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
