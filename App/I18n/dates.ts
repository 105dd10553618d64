import dayjs from 'dayjs';
import french from 'dayjs/locale/fr';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import calendar from 'dayjs/plugin/calendar';
import isoWeek from 'dayjs/plugin/isoWeek';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import utc from 'dayjs/plugin/utc';
import { clock } from '../Platform/clock';
import { I18n } from './I18n';

dayjs.extend(utc);
// Adds "March 5th", which the formats of the next plugin use as well.
dayjs.extend(advancedFormat);
dayjs.extend(localizedFormat);
dayjs.extend(calendar);
dayjs.extend(isoWeek);
dayjs.extend(relativeTime);
// The library writes French times as in Europe, "08:05", and the first day of a month as "1 janvier".
const time = 'H\u00a0[h]\u00a0mm';
const formats = { ...french.formats, LT: time, LL: 'Do MMMM YYYY', LLL: `Do MMMM YYYY ${time}` };
dayjs.locale({ ...french, formats }, undefined, true);
dayjs.locale(I18n.baseLocale);

export type { Dayjs } from 'dayjs';
/** The date library, set to the member's language. Always import it from here, since it may not be set up elsewhere. */
export { dayjs };

/**
 * How long ago something happened, such as "5 minutes ago". Texts without a time zone are in UTC. If the device's clock
 * is behind that of the services, the moment seems to lie in the future, and counts as now.
 */
export function timeAgo(moment: string | number, withoutSuffix = false): string {
  const now = clock.now();
  return dayjs(Math.min(dayjs.utc(moment).valueOf(), now)).from(now, withoutSuffix);
}
