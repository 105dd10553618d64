import { useEffect } from 'react';
import { keepAwake } from '../Platform/keepAwake';

/** For what is looked at without a touch: the device's screen stays on as long as the component is there. */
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
