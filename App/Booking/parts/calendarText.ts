import type { Dayjs } from 'dayjs';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';

type Formats = 'timeslot_formats' | 'providers_timeslot_formats' | 'providers_timeslot_section_formats';

/** Describes a day relative to today, such as "Tomorrow, May 3". */
export const calendarText = (day: Dayjs, formats: Formats): string =>
  day.calendar(clock.now(), I18n.t(`AppointmentBooking.${formats}`, { returnObjects: true }));
