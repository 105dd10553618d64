import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { hasUnsavedText } from '../Components/forms/unsavedText';
import { appearance } from '../Platform/appearance';
import { appState } from '../Platform/appState';
import { clock } from '../Platform/clock';
import { device } from '../Platform/device';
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

const timeZoneNow = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Whether clocks here show another time than in the given zone. From Windsor to Detroit, only the name changes. */
function hasLeft(timeZone: string): boolean {
  const here = timeZoneNow();
  const now = new Date(clock.now());
  return here !== timeZone && now.toLocaleString('en', { timeZone: here }) !== now.toLocaleString('en', { timeZone });
}

/**
 * Restarts the app after the phone's colour scheme or time zone has changed. Colours and pictures are chosen once at the
 * start, and on phones, `Date` keeps the time zone of the start. This waits until a call has ended, and until nothing that
 * the member has typed would be lost.
 */
export function useRestartWhenOutdated(): void {
  const { getState } = useStore<RootState>();
  useEffect(() => {
    // Browsers follow the device by themselves, and to ask for the time zone would delay the start.
    const firstTimeZone = device.platform === 'web' ? undefined : timeZoneNow();
    let timer: ReturnType<typeof setTimeout> | undefined;

    function check() {
      const hasSameColors = (appearance.getColorScheme() ?? 'light') === colorScheme;
      if (hasSameColors && (!firstTimeZone || !hasLeft(firstTimeZone))) return;
      const route = getCurrentRouteName();
      const isBusy = route !== undefined && PREVENT_DARK_MODE_RESTART_ROUTES.includes(route);
      if (isBusy || hasUnsavedText() || hasUnsentMessage(getState())) timer = setTimeout(check, RECHECK_MILLISECONDS);
      else restart();
    }

    function checkSoon() {
      clearTimeout(timer);
      timer = setTimeout(check, SETTLE_MILLISECONDS);
    }

    const stops = [
      appearance.onChange(checkSoon),
      appState.onChange((status) => {
        if (status === 'active') checkSoon();
      }),
    ];
    return () => {
      clearTimeout(timer);
      for (const stop of stops) stop();
    };
  }, [getState]);
}
