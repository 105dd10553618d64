import { type Dayjs, dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';

/** How long it takes until a challenge begins or ends. One that has done so since it was read does it now. */
export function timeUntil(moment: Dayjs): string {
  const now = dayjs(clock.now());
  return (moment.isBefore(now) ? now : moment).from(now, true);
}
