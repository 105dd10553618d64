import type { Timeslot } from '@tessarin/service-clients/corundel.types';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { type BookingAnswer, renameKeys } from './bookingProps';
import type { CreatedAppointment, Preferences } from './state/providerBooking';

const shown = (start_at: string) => dayjs(start_at).format('LLL');

export const noneOfThese = (): BookingAnswer => ({
  display: I18n.t('AppointmentBooking.none_of_these_work'),
  payload: { is_booked: false },
});

export const timeAnswer = (slot: Timeslot): BookingAnswer => ({
  display: shown(slot.start_at),
  payload: {
    is_booked: true,
    ...renameKeys(slot, { ih_service_id: 'service_id', ih_practitioner_user_id: 'provider_id' }),
  },
});

export const providerAnswer = (appointment: CreatedAppointment, preferences: Preferences | null): BookingAnswer => ({
  display: shown(appointment.start_at),
  payload: {
    is_booked: true,
    ...appointment,
    until_at: appointment.end_at,
    service_id: -1,
    member_preference: preferences,
  },
});
