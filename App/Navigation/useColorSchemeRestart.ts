import { useEffect } from 'react';
import { appearance } from '../Platform/appearance';
import { restart } from '../Platform/restart';
import { getCurrentRouteName } from './navigation';
import { PREVENT_DARK_MODE_RESTART_ROUTES } from './routes';

const SETTLE_MILLISECONDS = 1000;
const RECHECK_MILLISECONDS = 5000;

/**
 * Restarts the app when the system's colour scheme changes, because colours and pictures are chosen once at the start.
 * It waits until a call has ended.
 */
export function useColorSchemeRestart(): void {
  useEffect(() => {
    const schemeAtStart = appearance.getColorScheme();
    let timer: ReturnType<typeof setTimeout> | undefined;

    function check() {
      if (appearance.getColorScheme() === schemeAtStart) return;
      const route = getCurrentRouteName();
      if (route && PREVENT_DARK_MODE_RESTART_ROUTES.includes(route)) timer = setTimeout(check, RECHECK_MILLISECONDS);
      else restart();
    }

    const stop = appearance.onChange(() => {
      clearTimeout(timer);
      timer = setTimeout(check, SETTLE_MILLISECONDS);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, []);
}
