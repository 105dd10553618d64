import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { hasUnsavedText } from '../Components/forms/unsavedText';
import { appearance } from '../Platform/appearance';
import { appState } from '../Platform/appState';
import { clock } from '../Platform/clock';
import { device } from '../Platform/device';
import { restart } from '../Platform/restart';
import { timeZoneNow } from '../Platform/timeZone';
import type { RootState } from '../Store/rootReducer';
import { colorScheme } from '../Themes/colorScheme';
import { getCurrentRouteName } from './navigation';
import { PREVENT_DARK_MODE_RESTART_ROUTES } from './routes';

const SETTLE_MILLISECONDS = 1000;
const RECHECK_MILLISECONDS = 5000;
const MINUTE = 60_000;
const THREE_MONTHS = 90 * 24 * 60 * MINUTE;

/** Messages that aren't sent yet, and those that the member has only begun, are lost with a restart. */
const hasUnsentMessage = ({ history }: RootState): boolean =>
  Object.values(history?.channels ?? {}).some(
    ({ draft, pendingOrder }) => Boolean(draft.text) || pendingOrder.length > 0,
  );

/**
 * Whether clocks here show another time than in the given zone. From Windsor to Detroit, only the name changes. From Denver
 * to Phoenix, the time is the same in winter, but not that of appointments in spring.
 */
function hasLeft(timeZone: string): boolean {
  const here = timeZoneNow();
  if (here === timeZone) return false;
  return [0, THREE_MONTHS].some((ahead) => {
    const moment = new Date(clock.now() + ahead);
    return moment.toLocaleString('en', { timeZone: here }) !== moment.toLocaleString('en', { timeZone });
  });
}

/**
 * Restarts the app after the phone's colour scheme or time zone has changed. Colours and pictures are chosen once at the
 * start, and on phones, `Date` still gives some times in the old time zone. This waits until a call has ended, until nothing
 * that the member has typed would be lost, and until there is a network, because without one the app can't start.
 */
export function useRestartWhenOutdated(): void {
  const { getState } = useStore<RootState>();
  useEffect(() => {
    // Browsers follow the device by themselves, and to ask for the time zone would delay the start.
    const firstTimeZone = device.platform === 'web' ? undefined : timeZoneNow();
    let timer: ReturnType<typeof setTimeout> | undefined;

    function check() {
      const hasSameColors = (appearance.getColorScheme() ?? 'light') === colorScheme;
      if (hasSameColors && !(firstTimeZone && hasLeft(firstTimeZone))) return;
      const route = getCurrentRouteName();
      const isBusy = route !== undefined && PREVENT_DARK_MODE_RESTART_ROUTES.includes(route);
      const isOffline = getState().appSession.isConnected === false;
      if (isBusy || isOffline || hasUnsavedText() || hasUnsentMessage(getState())) {
        timer = setTimeout(check, RECHECK_MILLISECONDS);
      } else restart();
    }

    function checkSoon() {
      // Times should be right even before the restart, which may have to wait. But on phones, `Date` notices a new time zone
      // only when it is asked for a time far from all earlier ones. So ask for any.
      new Date(Math.random() * 2e12).getHours();
      clearTimeout(timer);
      timer = setTimeout(check, SETTLE_MILLISECONDS);
    }

    const stops = [
      appearance.onChange(checkSoon),
      appState.onChange((status) => {
        if (status === 'active') checkSoon();
      }),
    ];
    // After a landing, phones find the new time zone while the app is already open, and don't report it.
    const interval = firstTimeZone ? setInterval(checkSoon, MINUTE) : undefined;
    return () => {
      clearTimeout(timer);
      clearInterval(interval);
      for (const stop of stops) stop();
    };
  }, [getState]);
}
