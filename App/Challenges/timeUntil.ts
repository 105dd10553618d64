import { type Dayjs, dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';

/** The time until a challenge begins or ends. A moment already past counts as now. */
export function timeUntil(moment: Dayjs): string {
  const now = dayjs(clock.now());
  return (moment.isBefore(now) ? now : moment).from(now, true);
}
