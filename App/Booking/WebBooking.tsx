import { useCallback, useEffect } from 'react';
import { I18n } from '../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { MicroApp } from '../Wellness/MicroApp';
import { timeslotBooking } from './byTime/timeslotBooking';
import { useFailedBooking } from './byTime/useFailedBooking';
import { createDays, dayKeyOf, firstDayOf, withOffset } from './days';
import { AppointmentBookingTypes, selectAppointmentBooking } from './state/appointmentBooking';
import type { BookingFlow } from './useCompatibility';

/** The older booking page. The member only chooses a time there; the app books it and tells the bot, as always. */
export function WebBooking({ booking, question, isBusy, decline, close }: BookingFlow & { close?: () => void }) {
  const { date_from, date_until = '', appointment_type: type = '', provider_id } = booking;
  const dispatch = useAppDispatch();
  const { availabilities } = useAppSelector(selectAppointmentBooking);

  const load = useCallback(() => {
    const practitioner_ids = provider_id === undefined ? [] : [provider_id];
    for (const day of createDays(firstDayOf(date_from), date_until)) {
      const query = { practitioner_ids, start_at: withOffset(day), type };
      dispatch(AppointmentBookingTypes.getAvailableAppointments(dayKeyOf(day), query, date_until));
    }
  }, [dispatch, date_from, date_until, type, provider_id]);
  useEffect(load, [load]);
  const hasFailed = useFailedBooking(question, load);

  const days = createDays(firstDayOf(date_from), date_until).map((day) => availabilities[dayKeyOf(day)]);
  const times = days.flatMap((day) => Object.values(day?.times ?? {}).flat());
  const isLoading = times.length === 0 && days.some((day) => day?.isLoading ?? true);
  const canRetry = !isLoading && days.some((day) => day?.errorProperties && !day.isLoading);
  const notice =
    (hasFailed && 'AppointmentBooking.book_appointment_error') ||
    (isLoading && 'LoadingScreen.title') ||
    (canRetry && 'AppointmentBooking.filterPreferences.retry.copy');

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
      notice={notice && I18n.t(notice)}
      // While nothing is loaded, there is nothing to decline. A double click on "Retry" would otherwise do so.
      isBusy={isBusy || isLoading}
      book={book}
      canRetry={canRetry}
      retry={load}
      decline={() => decline()}
      close={close}
    />
  );
}
