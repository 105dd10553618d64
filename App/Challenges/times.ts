import { type Dayjs, dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { clock } from '../Platform/clock';

/** How long it takes until a challenge begins or ends. One that has done so since it was read does it now. */
export function timeUntil(moment: Dayjs): string {
  const now = dayjs(clock.now());
  return (moment.isBefore(now) ? now : moment).from(now, true);
}

/** "May 1 - May 31" */
export const fromTo = (...days: [start: Dayjs, end: Dayjs]) =>
  days.map((day) => day.format(I18n.t('WellnessCenter.challenges.shortDate'))).join(' - ');
