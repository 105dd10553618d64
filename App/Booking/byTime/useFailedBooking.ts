import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import type { Question } from '../bookingProps';
import { AppointmentBookingTypes, selectAppointmentBooking } from '../state/appointmentBooking';
import { useAfterFailure } from '../useAfterFailure';

/** Whether the chosen time could not be booked. If so, `reload` soon fetches the times that are left. */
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
