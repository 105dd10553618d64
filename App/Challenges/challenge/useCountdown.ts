import { useEffect, useState } from 'react';
import type { ActiveMinutesChallenge } from '../../Activity/state/records';
import { dayjs } from '../../I18n/dates';
import { appState } from '../../Platform/appState';
import { clock } from '../../Platform/clock';

const SECOND = 1000;

/** Days, hours, minutes and seconds, such as "02 : 03 : 04 : 05". */
function inFields(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / SECOND);
  const fields = [seconds / 86_400, (seconds / 3600) % 24, (seconds / 60) % 60, seconds % 60];
  return fields.map((field) => String(Math.floor(field)).padStart(2, '0')).join(' : ');
}

type Challenge = Pick<ActiveMinutesChallenge, 'status' | 'ends_at'>;

/** The time left in an ongoing challenge. Empty for any other. */
export function useCountdown(challenge?: Challenge): string {
  const [text, setText] = useState('');
  const { status, ends_at } = challenge ?? {};

  useEffect(() => {
    if (status !== 'ongoing') return;
    let rest = 0;
    let timer: ReturnType<typeof setInterval> | undefined;
    const show = () => {
      setText(inFields(Math.max(0, rest)));
      if (rest <= 0) clearInterval(timer);
    };
    const start = () => {
      clearInterval(timer);
      rest = dayjs.utc(ends_at).valueOf() - clock.now();
      // If the challenge was already over when the page was opened, no countdown is shown.
      if (rest <= 0) return void setText((shown) => shown && inFields(0));
      timer = setInterval(() => {
        rest -= SECOND;
        show();
      }, SECOND);
      show();
    };
    start();
    // Timers stop while a phone is asleep, and are slow in hidden browser tabs, so the countdown starts again from the
    // clock.
    const stopListening = appState.onChange(start);
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, [status, ends_at]);
  return text;
}
