import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import type { Question } from '../bookingProps';
import { AppointmentBookingTypes, selectAppointmentBooking } from '../state/appointmentBooking';
import { useAfterFailure } from '../useAfterFailure';

/** Whether the time that the member wanted could not be booked. Then `reload` fetches those that are left. */
export function useFailedBooking(question: Question, reload: () => void): boolean {
  const dispatch = useAppDispatch();
  const { bookAppointmentRequest: request } = useAppSelector(selectAppointmentBooking);
  const hasFailed = request.question === question.id && Boolean(request.error);
  useAfterFailure(hasFailed, () => {
    dispatch(AppointmentBookingTypes.resetBookAppointment());
    reload();
  });
  return hasFailed;
}
