import type { Timeslot, TimeslotBooking, TimeslotQuery } from '@tessarin/service-clients/corundel.types';
import { clock } from '../../Platform/clock';
import { LoginTypes } from '../../Session/state/login';
import { actionFamily } from '../../Store/actionFamily';
import { handlerTable } from '../../Store/handlerTable';
import type { Question } from '../bookingProps';
import { type DayParts, dayKeyOf } from '../days';

/** Booking by time: the free times of each day, and the one that the member takes. */

const DEFAULT_TIMES: DayParts<Timeslot> = { morning: [], afternoon: [], evening: [] };

/** What the screen knows of a request. The rest stands in the member's profile. */
export type ScreenQuery = Pick<TimeslotQuery, 'practitioner_ids' | 'start_at' | 'type'>;

export type DayAvailability = {
  times: DayParts<Timeslot>;
  isLoading: boolean;
  hasAvailabilities: boolean;
  errorProperties?: unknown;
  /** Whose times were asked for last: an answer to anything else comes too late. */
  wanted?: string;
};

export type AppointmentBookingState = {
  /** By the keys of their days. */
  availabilities: Readonly<Record<string, DayAvailability>>;
  selectedAppointment: Timeslot | null;
  selectedDay: string;
  bookAppointmentRequest: {
    isLoading: boolean;
    data: unknown;
    error: unknown;
    /** The id of the question that it answers. */
    question?: string;
  };
};

/** Two requests want the same when only their start differs, which lies on the same day. */
const wantedBy = ({ type, practitioner_ids }: ScreenQuery, dateUntil?: string) =>
  JSON.stringify([type, practitioner_ids, dateUntil]);

export const AppointmentBookingTypes = actionFamily({
  getAvailableAppointments: (day: string, payload: ScreenQuery, dateUntil?: string) => ({
    day,
    payload,
    dateUntil,
    wanted: wantedBy(payload, dateUntil),
  }),
  getAvailableAppointmentsSuccess: (
    availabilities: DayParts<Timeslot>,
    hasAvailabilities: boolean,
    day: string,
    wanted?: string,
  ) => ({ availabilities, hasAvailabilities, day, wanted }),
  getAvailableAppointmentsError: (error: unknown, day: string, wanted?: string) => ({ error, day, wanted }),
  selectDay: (day: string) => ({ day }),
  selectAppointment: (appointment: Timeslot | null) => ({ appointment }),
  bookAppointment: (payload: TimeslotBooking, slot: Timeslot, question: Question) => ({ payload, slot, question }),
  bookAppointmentSuccess: (data: unknown) => ({ data }),
  bookAppointmentError: (error: unknown) => ({ error }),
  resetBookAppointment: () => ({}),
});

const Types = AppointmentBookingTypes;

const noTimes = (isLoading: boolean): DayAvailability => ({
  times: DEFAULT_TIMES,
  isLoading,
  hasAvailabilities: false,
});
const noRequest = { isLoading: false, data: null, error: null };

function firstState(): AppointmentBookingState {
  const today = dayKeyOf(clock.now());
  return {
    availabilities: { [today]: noTimes(false) },
    selectedAppointment: null,
    selectedDay: today,
    bookAppointmentRequest: noRequest,
  };
}
const INITIAL_STATE = firstState();

const isSameSlot = (one: Timeslot | null, other: Timeslot | null) => JSON.stringify(one) === JSON.stringify(other);

const withDay = (state: AppointmentBookingState, day: string, entry: DayAvailability): AppointmentBookingState => ({
  ...state,
  availabilities: { ...state.availabilities, [day]: entry },
});

const isLate = ({ availabilities }: AppointmentBookingState, { day, wanted }: { day: string; wanted?: string }) =>
  availabilities[day]?.wanted !== wanted;

const withRequest = (
  state: AppointmentBookingState,
  change: Partial<AppointmentBookingState['bookAppointmentRequest']>,
) => ({ ...state, bookAppointmentRequest: { ...state.bookAppointmentRequest, ...noRequest, ...change } });

export const appointmentBookingReducer = handlerTable(INITIAL_STATE, (table) => {
  table
    .on(Types.getAvailableAppointments, (state, { day, wanted }) => {
      const known = state.availabilities[day];
      // Times that were found for another question could be booked by mistake.
      const entry = known?.wanted === wanted ? { ...known, isLoading: true } : noTimes(true);
      return withDay(state, day, { ...entry, wanted });
    })
    .on(Types.getAvailableAppointmentsSuccess, (state, { availabilities, hasAvailabilities, ...asked }) =>
      isLate(state, asked)
        ? state
        : withDay(state, asked.day, {
            times: availabilities,
            isLoading: false,
            hasAvailabilities,
            wanted: asked.wanted,
          }),
    )
    .on(Types.getAvailableAppointmentsError, (state, { error, day, wanted }) =>
      isLate(state, { day, wanted })
        ? state
        : withDay(state, day, { ...noTimes(false), errorProperties: error, wanted }),
    )
    .on(Types.selectDay, (state, { day }) => ({ ...state, selectedDay: day }))
    .on(Types.selectAppointment, (state, { appointment }) => ({
      ...state,
      selectedAppointment: isSameSlot(state.selectedAppointment, appointment) ? null : appointment,
    }))
    .on(Types.bookAppointment, (state, { question }) => withRequest(state, { isLoading: true, question: question.id }))
    .on(Types.bookAppointmentSuccess, (state, { data }) => withRequest(state, { data }))
    .on(Types.bookAppointmentError, (state, { error }) => withRequest(state, { error }))
    .on(Types.resetBookAppointment, (state) => withRequest(state, { question: undefined }))
    .on(LoginTypes.sessionEnded, firstState);
});

type WithBooking = { appointmentBooking?: AppointmentBookingState };
export const selectAppointmentBooking = ({ appointmentBooking = INITIAL_STATE }: WithBooking) => appointmentBooking;
