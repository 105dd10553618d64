import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { MicroApp } from '../Wellness/MicroApp';
import { timeslotBooking } from './byTime/timeslotBooking';
import { createDays, dayKeyOf, firstDayOf, withOffset } from './days';
import { AppointmentBookingTypes, selectAppointmentBooking } from './state/appointmentBooking';
import type { BookingFlow } from './useCompatibility';

/** The older page for booking. It only chooses: what is booked, and told, goes the way of all other appointments. */
export function WebBooking({ booking, question, isBusy, decline, close }: BookingFlow & { close?: () => void }) {
  const { date_from, date_until = '', appointment_type: type = '', provider_id } = booking;
  const dispatch = useAppDispatch();
  const { availabilities } = useAppSelector(selectAppointmentBooking);

  useEffect(() => {
    const practitioner_ids = provider_id === undefined ? [] : [provider_id];
    for (const day of createDays(firstDayOf(date_from), date_until)) {
      const query = { practitioner_ids, start_at: withOffset(day), type };
      dispatch(AppointmentBookingTypes.getAvailableAppointments(dayKeyOf(day), query, date_until));
    }
  }, [dispatch, date_from, date_until, type, provider_id]);

  const times = createDays(firstDayOf(date_from), date_until).flatMap((day) =>
    Object.values(availabilities[dayKeyOf(day)]?.times ?? {}).flat(),
  );
  function book(start: unknown) {
    const slot = times.find(({ start_at }) => start_at === start);
    if (!slot || isBusy) return;
    dispatch(AppointmentBookingTypes.bookAppointment(timeslotBooking(booking, question, slot), slot, question));
  }

  return (
    <MicroApp
      appId="selfScheduling"
      renderNavBar={false}
      times={times}
      isBusy={isBusy}
      book={book}
      decline={() => decline()}
      close={close}
    />
  );
}
