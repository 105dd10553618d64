import { useEffect, useState } from 'react';
import { dayjs } from '../I18n/dates';
import { appState } from '../Platform/appState';
import { clock } from '../Platform/clock';
import { STORE_DATE } from './dates';

/** The member's own day, as "2024-06-14". It is asked for again each time: apps stay open overnight. */
export const today = (): string => dayjs(clock.now()).format(STORE_DATE);

/** Today's day, for as long as it is. Nights pass while phones sleep and no timer runs, so each return asks as well. */
export function useToday(): string {
  const [day, setDay] = useState(today);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each day needs a new timer for its midnight
  useEffect(() => {
    const look = () => setDay(today());
    // A second into the next day, since timers can be early.
    const timer = setTimeout(look, dayjs(clock.now()).endOf('day').valueOf() + 1000 - clock.now());
    const stopListening = appState.onChange(look);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [day]);
  return day;
}
