import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { LoginTypes } from '../../Session/state/login';
import type { BookingAnswer } from '../bookingProps';
import { AppointmentBookingTypes } from './appointmentBooking';
import { providerBookingActions } from './providerBooking';

/** A question of the bot that the member answers by booking an appointment. */
export type Question = {
  /** The id of the post that asks. */
  id: string;
  /** Identifies what is asked and in which conversation. The bot may ask the same again in another post. */
  asks: string;
  /** The conversation that asks. */
  channelId: string;
  sendAnswer: (answer: BookingAnswer) => void;
};

/** A booking that the app has tried. Until its start, the appointment may exist, whatever the service has answered. */
export type Attempt = {
  /** What was asked: the `asks` of its question. */
  question: string;
  /** The conversation in which it is booked. */
  channelId: string;
  start_at: string;
  /** The practitioner's id, as the booking request named it. */
  practitioner: number;
  /** Sent to the bot if the appointment exists. */
  answer: BookingAnswer;
};

export type QuestionsState = {
  /** By question id. Each question handles one request at a time, whichever screen started it. */
  statuses: Readonly<Record<string, 'busy' | 'answered'>>;
  /** Undefined until they have been read from the device. */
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
    /** The member wants none of the times. `appointmentId`: the existing appointment, to be cancelled. */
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
