import { useEffect, useState } from 'react';
import { dayjs } from '../I18n/dates';
import { appState } from '../Platform/appState';
import { clock } from '../Platform/clock';
import { STORE_DATE } from './dates';

/** The current local day, as "2024-06-14". Call this each time, because apps stay open overnight. */
export const today = (): string => dayjs(clock.now()).format(STORE_DATE);

/**
 * The current local day, updated at midnight. No timer runs while a phone sleeps, so it is also updated when the app
 * returns to the foreground.
 */
export function useToday(): string {
  const [day, setDay] = useState(today);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new day needs a new timer
  useEffect(() => {
    const look = () => setDay(today());
    // One second after midnight, because timers can fire early.
    const timer = setTimeout(look, dayjs(clock.now()).endOf('day').valueOf() + 1000 - clock.now());
    const stopListening = appState.onChange(look);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [day]);
  return day;
}
