import type { Timeslot, TimeslotBooking } from '@tessarin/service-clients/corundel.types';
import type { BookingProps, Question } from '../bookingProps';

/** Builds the request that books a time. */
export function timeslotBooking(booking: BookingProps, { channelId }: Question, slot: Timeslot): TimeslotBooking {
  const { member_id = '', guardian_id, appointment_title: title } = booking;
  const { ih_practitioner_user_id, start_at, ih_service_id } = slot;
  return {
    patient_id: member_id,
    episode_id: channelId,
    ih_practitioner_user_id,
    start_at,
    ih_service_id,
    title,
    guardian_id: Number.parseInt(String(guardian_id ?? member_id), 10),
  };
}
