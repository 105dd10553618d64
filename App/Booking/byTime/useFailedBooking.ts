import { useEffect, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { AppointmentBookingTypes, selectAppointmentBooking } from '../state/appointmentBooking';
import type { Question } from '../state/questions';

/** How long the member is told that somebody else was faster. */
const FAILURE_SHOWN_MILLISECONDS = 2000;

/** Whether the time that the member wanted could not be booked. Then `reload` fetches those that are left. */
export function useFailedBooking(question: Question, reload: () => void): boolean {
  const dispatch = useAppDispatch();
  const { bookAppointmentRequest: request } = useAppSelector(selectAppointmentBooking);
  const hasFailed = request.question === question.id && Boolean(request.error);
  const newest = useRef(reload);
  newest.current = reload;

  useEffect(() => {
    if (!hasFailed) return;
    const timer = setTimeout(() => {
      dispatch(AppointmentBookingTypes.resetBookAppointment());
      newest.current();
    }, FAILURE_SHOWN_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [dispatch, hasFailed]);
  return hasFailed;
}
