import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { hasUnsavedText } from '../Components/forms/unsavedText';
import { appearance } from '../Platform/appearance';
import { restart } from '../Platform/restart';
import type { RootState } from '../Store/rootReducer';
import { colorScheme } from '../Themes/colorScheme';
import { getCurrentRouteName } from './navigation';
import { PREVENT_DARK_MODE_RESTART_ROUTES } from './routes';

const SETTLE_MILLISECONDS = 1000;
const RECHECK_MILLISECONDS = 5000;

/** Messages that aren't sent yet, and those that the member has only begun, are lost with a restart. */
const hasUnsentMessage = ({ history }: RootState): boolean =>
  Object.values(history?.channels ?? {}).some(
    ({ draft, pendingOrder }) => Boolean(draft.text) || pendingOrder.length > 0,
  );

/**
 * Restarts the app when the system's colour scheme changes, because colours and pictures are chosen once at the start.
 * It waits until a call has ended, and until nothing that the member has typed would be lost.
 */
export function useColorSchemeRestart(): void {
  const { getState } = useStore<RootState>();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;

    function check() {
      if ((appearance.getColorScheme() ?? 'light') === colorScheme) return;
      const route = getCurrentRouteName();
      const isBusy = route !== undefined && PREVENT_DARK_MODE_RESTART_ROUTES.includes(route);
      if (isBusy || hasUnsavedText() || hasUnsentMessage(getState())) timer = setTimeout(check, RECHECK_MILLISECONDS);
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
  }, [getState]);
}
