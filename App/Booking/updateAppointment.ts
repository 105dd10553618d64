import { horlixApi } from '../Services/horlixApi';
import { repeatWhileUnclear } from '../Session/routines/repeatWhileUnclear';
import { selectAccessToken } from '../Session/state/login';
import { put, type Routine, select } from '../Store/effects';
import { providerBookingActions } from './state/providerBooking';

type Change = { appointment_id: string; appointment: { status: 'cancelled' } };

/** Changes an appointment in the scheduling service, and returns an `error` if that fails. */
export function* updateAppointment({ appointment_id, appointment }: Change): Routine<{ error?: unknown }> {
  try {
    const { appointments } = horlixApi(yield* select(selectAccessToken));
    const { data } = yield* repeatWhileUnclear(() => appointments.update(appointment_id, appointment));
    yield* put(providerBookingActions.updateAppointmentSuccess((data as { data?: unknown } | undefined)?.data));
    return {};
  } catch (error) {
    yield* put(providerBookingActions.updateAppointmentFailure({ error }));
    return { error };
  }
}
