import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { LoginTypes } from '../../Session/state/login';
import type { BookingAnswer } from '../bookingProps';
import { AppointmentBookingTypes } from './appointmentBooking';
import { providerBookingActions } from './providerBooking';

/** A question of the bot that an appointment answers, and the way back to it. */
export type Question = {
  /** The same each time that the question is opened. */
  id: string;
  /** The conversation that asks. */
  channelId: string;
  sendAnswer: (answer: BookingAnswer) => void;
};

/** Each question is answered by one thing at a time, whichever screen it was started from. */
export type QuestionsState = Readonly<Record<string, 'busy' | 'answered'>>;
const INITIAL_STATE: QuestionsState = {};

const busy = (state: QuestionsState, { id }: Question): QuestionsState => ({ ...state, [id]: 'busy' });

const slice = createSlice({
  name: 'bookingQuestions',
  initialState: INITIAL_STATE,
  reducers: {
    opened: (state, { payload }: PayloadAction<Question>) => busy(state, payload),
    /** The member wants none of them. `appointmentId`: the one that was to be moved, and is cancelled now. */
    declined: (state, { payload }: PayloadAction<{ question: Question; appointmentId?: string }>) =>
      busy(state, payload.question),
    answered: (state, { payload }: PayloadAction<string>) => ({ ...state, [payload]: 'answered' }),
    freed: (state, { payload }: PayloadAction<string>) =>
      Object.fromEntries(Object.entries(state).filter(([id]) => id !== payload)),
  },
  extraReducers: (on) =>
    on
      .addCase(AppointmentBookingTypes.bookAppointment, (state, { question }) => busy(state, question))
      .addCase(providerBookingActions.createAppointment, (state, { meta }) => busy(state, meta.question))
      .addCase(LoginTypes.sessionEnded, () => INITIAL_STATE),
});

export const questionActions = slice.actions;
export const questionsReducer = slice.reducer;

export const selectQuestion = (
  { bookingQuestions = INITIAL_STATE }: { bookingQuestions?: QuestionsState },
  id: string,
) => (Object.hasOwn(bookingQuestions, id) ? bookingQuestions[id] : undefined);
