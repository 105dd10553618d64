import { createReducer } from '@reduxjs/toolkit';
import type { Timeslot, TimeslotBooking, TimeslotQuery } from '@tessarin/service-clients/corundel.types';
import { clock } from '../../Platform/clock';
import { actionFamily } from '../../Store/actionFamily';
import type { Question } from '../bookingProps';
import { type DayParts, dayKeyOf } from '../days';

/** Booking by time: the free times of each day, and the one that the member takes. */

const DEFAULT_TIMES: DayParts<Timeslot> = { morning: [], afternoon: [], evening: [] };

/** The part of a request that comes from the screen. The rest comes from the member's profile. */
export type ScreenQuery = Pick<TimeslotQuery, 'practitioner_ids' | 'start_at' | 'type'>;

export type DayAvailability = {
  times: DayParts<Timeslot>;
  isLoading: boolean;
  hasAvailabilities: boolean;
  errorProperties?: unknown;
  /** Identifies the latest request for this day. Answers to other requests are dropped. */
  wanted?: string;
};

export type AppointmentBookingState = {
  /** By the keys from `dayKeyOf`. */
  availabilities: Readonly<Record<string, DayAvailability>>;
  selectedAppointment: Timeslot | null;
  selectedDay: string;
  bookAppointmentRequest: {
    isLoading: boolean;
    data: unknown;
    error: unknown;
    /** The id of the question that the booking answers. */
    question?: string;
  };
};

/** Identifies a request. The start doesn't matter, because it is always on the day that the times are stored under. */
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

export const appointmentBookingReducer = createReducer(firstState, (on) =>
  on
    .addCase(Types.getAvailableAppointments, (state, { day, wanted }) => {
      const known = state.availabilities[day];
      // Drop times that were found for another question, because members could book them by mistake.
      const entry = known?.wanted === wanted ? { ...known, isLoading: true } : noTimes(true);
      return withDay(state, day, { ...entry, wanted });
    })
    .addCase(Types.getAvailableAppointmentsSuccess, (state, { availabilities, hasAvailabilities, ...asked }) =>
      isLate(state, asked)
        ? state
        : withDay(state, asked.day, {
            times: availabilities,
            isLoading: false,
            hasAvailabilities,
            wanted: asked.wanted,
          }),
    )
    .addCase(Types.getAvailableAppointmentsError, (state, { error, day, wanted }) =>
      isLate(state, { day, wanted })
        ? state
        : withDay(state, day, { ...noTimes(false), errorProperties: error, wanted }),
    )
    .addCase(Types.selectDay, (state, { day }) => ({ ...state, selectedDay: day }))
    .addCase(Types.selectAppointment, (state, { appointment }) => ({
      ...state,
      selectedAppointment: isSameSlot(state.selectedAppointment, appointment) ? null : appointment,
    }))
    .addCase(Types.bookAppointment, (state, { question }) =>
      withRequest(state, { isLoading: true, question: question.id }),
    )
    .addCase(Types.bookAppointmentSuccess, (state, { data }) => withRequest(state, { data }))
    .addCase(Types.bookAppointmentError, (state, { error }) => withRequest(state, { error }))
    .addCase(Types.resetBookAppointment, (state) => withRequest(state, { question: undefined })),
);

type WithBooking = { appointmentBooking?: AppointmentBookingState };
export const selectAppointmentBooking = ({ appointmentBooking = INITIAL_STATE }: WithBooking) => appointmentBooking;
