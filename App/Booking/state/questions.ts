import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { LoginTypes } from '../../Session/state/login';
import type { BookingAnswer, Question } from '../bookingProps';
import { AppointmentBookingTypes } from './appointmentBooking';
import { providerBookingActions } from './providerBooking';

/** An appointment that was asked for. Until its time has come it may stand, whatever the service has answered. */
export type Attempt = {
  /** What was asked: the `asks` of its question. */
  question: string;
  /** The conversation in which it is booked. */
  channelId: string;
  start_at: string;
  /** Under the number that the answer names. */
  practitioner: number;
  /** What the bot hears if it stands. */
  answer: BookingAnswer;
};

export type QuestionsState = {
  /** By their ids. Each question is answered by one thing at a time, whichever screen it was started from. */
  statuses: Readonly<Record<string, 'busy' | 'answered'>>;
  /** Missing until they have been read from the device. */
  attempts?: readonly Attempt[];
};
const INITIAL_STATE: QuestionsState = { statuses: {} };

const withStatus = (state: QuestionsState, id: string, status: 'busy' | 'answered'): QuestionsState => ({
  ...state,
  statuses: { ...state.statuses, [id]: status },
});

const slice = createSlice({
  name: 'bookingQuestions',
  initialState: INITIAL_STATE,
  reducers: {
    opened: (state, { payload }: PayloadAction<Question>) => withStatus(state, payload.id, 'busy'),
    /** The member wants none of them. `appointmentId`: the one that was to be moved, and is cancelled now. */
    declined: (state, { payload }: PayloadAction<{ question: Question; appointmentId?: string }>) =>
      withStatus(state, payload.question.id, 'busy'),
    answered: (state, { payload }: PayloadAction<string>) => withStatus(state, payload, 'answered'),
    freed: (state, { payload }: PayloadAction<string>) => ({
      ...state,
      statuses: Object.fromEntries(Object.entries(state.statuses).filter(([id]) => id !== payload)),
    }),
    attemptsChanged: (state, { payload }: PayloadAction<readonly Attempt[]>) => ({ ...state, attempts: payload }),
  },
  extraReducers: (on) =>
    on
      .addCase(AppointmentBookingTypes.bookAppointment, (state, { question }) => withStatus(state, question.id, 'busy'))
      .addCase(providerBookingActions.createAppointment, (state, { meta }) =>
        withStatus(state, meta.question.id, 'busy'),
      )
      .addCase(LoginTypes.sessionEnded, () => INITIAL_STATE),
});

export const questionActions = slice.actions;
export const questionsReducer = slice.reducer;

type WithQuestions = { bookingQuestions?: QuestionsState };

export const selectQuestion = ({ bookingQuestions: { statuses } = INITIAL_STATE }: WithQuestions, id: string) =>
  Object.hasOwn(statuses, id) ? statuses[id] : undefined;

export const selectAttempts = ({ bookingQuestions = INITIAL_STATE }: WithQuestions) => bookingQuestions.attempts;
