import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';

/** The date library has these forms only in English. */
const forms = {
  en: {
    sameDay: '[Today at] LT',
    nextDay: '[Tomorrow at] LT',
    nextWeek: 'dddd [at] LT',
    lastDay: '[Yesterday at] LT',
    lastWeek: '[Last] dddd [at] LT',
    sameElse: 'LL',
  },
  fr: {
    sameDay: '[Aujourd’hui à] LT',
    nextDay: '[Demain à] LT',
    nextWeek: 'dddd [à] LT',
    lastDay: '[Hier à] LT',
    lastWeek: 'dddd [dernier à] LT',
    sameElse: 'LL',
  },
};

/** When a post was written, relative to today: "Yesterday at 2:30 PM". */
export const dateLine = (at: number): string => dayjs(at).calendar(clock.now(), forms[I18n.baseLocale]);

/** Compares days in the device's time zone, wherever the care team is. */
export const isSameDay = (one: number, other: number): boolean =>
  new Date(one).toDateString() === new Date(other).toDateString();
