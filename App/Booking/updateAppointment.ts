import { isUnanswered } from '@tessarin/http';
import { ApiRequestError } from '@tessarin/service-clients/BaseService';
import { horlixApi } from '../Services/horlixApi';
import { selectAccessToken } from '../Session/state/login';
import { call, delay, put, type Routine, select } from '../Store/effects';
import { providerBookingActions } from './state/providerBooking';

type Change = { appointment_id: string; appointment: { status: 'cancelled' } };

const PAUSES_BETWEEN_TRIES = [1000, 5000];

/**
 * Changes an appointment in the scheduling service, and returns an `error` if that fails. Without an answer, the change
 * is sent again; this is harmless even if the service has already made it.
 */
export function* updateAppointment({ appointment_id, appointment }: Change): Routine<{ error?: unknown }> {
  for (const pause of [...PAUSES_BETWEEN_TRIES, undefined]) {
    try {
      const { appointments } = horlixApi(yield* select(selectAccessToken));
      const { data } = yield* call(appointments.update, appointment_id, appointment);
      yield* put(providerBookingActions.updateAppointmentSuccess((data as { data?: unknown } | undefined)?.data));
      return {};
    } catch (error) {
      if (pause && error instanceof ApiRequestError && isUnanswered(error.problem)) {
        yield* delay(pause);
        continue;
      }
      yield* put(providerBookingActions.updateAppointmentFailure({ error }));
      return { error };
    }
  }
  return {};
}
