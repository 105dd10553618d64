import { useEffect } from 'react';
import { keepAwake } from '../Platform/keepAwake';

/** Keeps the device's screen on while the component is shown, for screens that members watch without touching them. */
export function useWakefulScreen(): void {
  useEffect(() => {
    let isShown = true;
    const whenAvailable = (act: () => void) => keepAwake.isAvailable().then((isAvailable) => isAvailable && act());
    whenAvailable(() => isShown && keepAwake.activate());
    return () => {
      isShown = false;
      whenAvailable(keepAwake.deactivate);
    };
  }, []);
}
