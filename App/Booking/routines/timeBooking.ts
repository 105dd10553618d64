import { Corundel } from '@tessarin/service-clients/corundel';
import type { Timeslot, TimeslotBooking } from '@tessarin/service-clients/corundel.types';
import { number, record, type Shape, text } from '@tessarin/shape';
import { AppConfig } from '../../Config/AppConfig';
import { errors } from '../../Platform/errors';
import { selectAccessToken } from '../../Session/state/login';
import { selectPatientProfile, selectPatientProfileLocation } from '../../Session/state/patient';
import { call, put, type Routine, select } from '../../Store/effects';
import { timeAnswer } from '../answers';
import type { Question } from '../bookingProps';
import { type DayParts, partOfDay } from '../days';
import { AppointmentBookingTypes as Types } from '../state/appointmentBooking';
import { answering } from './answering';
import { bookOnce } from './bookOnce';

const SHOWN_IN_EACH_PART = 9;

export function* createCorundelClient(): Routine<Corundel> {
  return new Corundel(yield* select(selectAccessToken), AppConfig.CORUNDEL_DOMAIN);
}

const isSlot = record({ start_at: text, ih_practitioner_user_id: number, ih_service_id: number });
/** Keeps all fields of a slot, since they go back to the service with the answer. */
const readSlot: Shape<Timeslot> = (value) => {
  const slot = isSlot(value);
  return slot && !Number.isNaN(Date.parse(slot.start_at)) ? (value as Timeslot) : undefined;
};

/** The first few times in each part of the day, up to the end of the booking period. */
export function processAvailabilities(slots: readonly unknown[], until: number) {
  const times: DayParts<Timeslot> = { morning: [], afternoon: [], evening: [] };
  for (const slot of slots.map(readSlot)) {
    if (!slot || Date.parse(slot.start_at) > until) continue;
    const part = times[partOfDay(slot.start_at)];
    if (part.length < SHOWN_IN_EACH_PART) part.push(slot);
  }
  return { times, hasAvailabilities: Object.values(times).some((part) => part.length > 0) };
}

export function* getAvailableAppointments({
  day,
  payload,
  dateUntil,
  wanted,
}: ReturnType<typeof Types.getAvailableAppointments>): Routine {
  try {
    const province = yield* select(selectPatientProfileLocation);
    const { preferred_language: language } = yield* select(selectPatientProfile);
    // Practitioners are licensed by province, so without one there is nothing to search for.
    const { data } = province
      ? yield* call((yield* createCorundelClient()).getAvailableAppointments, {
          ...payload,
          location_code: `CA-${province}`,
          language_code: language,
        })
      : { data: [] };
    if (!Array.isArray(data)) throw new Error('The answer has no list of times');
    const { times, hasAvailabilities } = processAvailabilities(data, Date.parse(dateUntil ?? ''));
    yield* put(Types.getAvailableAppointmentsSuccess(times, hasAvailabilities, day, wanted));
  } catch (error) {
    errors.captureException(error);
    yield* put(Types.getAvailableAppointmentsError(error, day, wanted));
  }
}

type Booking = { payload: TimeslotBooking; slot: Timeslot; question: Question };

export function* bookAppointment({ payload, slot, question }: Booking): Routine {
  yield* answering(question, function* () {
    const answer = timeAnswer(slot);
    const { start_at, ih_practitioner_user_id: practitioner } = slot;
    const wanted = { start_at, practitioner, member: payload.patient_id, answer };
    try {
      const client = yield* createCorundelClient();
      const booked = yield* bookOnce(question, wanted, async () => {
        const made = await client.bookAppointment(payload);
        if (!made) throw new Error('The service did not return the booked appointment');
        return { data: made, answer };
      });
      yield* put(Types.bookAppointmentSuccess(booked.data));
      return booked.answer;
    } catch (error) {
      errors.captureException(error);
      yield* put(Types.bookAppointmentError(error));
      return undefined;
    }
  });
}
