import { createAction, createReducer } from '@reduxjs/toolkit';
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

export const questionActions = {
  opened: createAction<Question>('bookingQuestions/opened'),
  /** No time suits the member. `appointmentId` is the appointment that was to be moved, and is now cancelled. */
  declined: createAction<{ question: Question; appointmentId?: string }>('bookingQuestions/declined'),
  answered: createAction<string>('bookingQuestions/answered'),
  freed: createAction<string>('bookingQuestions/freed'),
  attemptsChanged: createAction<readonly Attempt[]>('bookingQuestions/attemptsChanged'),
};

export const questionsReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(questionActions.opened, (state, { payload }) => withStatus(state, payload.id, 'busy'))
    .addCase(questionActions.declined, (state, { payload }) => withStatus(state, payload.question.id, 'busy'))
    .addCase(questionActions.answered, (state, { payload }) => withStatus(state, payload, 'answered'))
    .addCase(questionActions.freed, (state, { payload }) => ({
      ...state,
      statuses: Object.fromEntries(Object.entries(state.statuses).filter(([id]) => id !== payload)),
    }))
    .addCase(questionActions.attemptsChanged, (state, { payload }) => ({ ...state, attempts: payload }))
    .addCase(AppointmentBookingTypes.bookAppointment, (state, { question }) => withStatus(state, question.id, 'busy'))
    .addCase(providerBookingActions.createAppointment, (state, { meta }) => withStatus(state, meta.question.id, 'busy'))
    .addCase(LoginTypes.sessionEnded, () => INITIAL_STATE),
);

type WithQuestions = { bookingQuestions?: QuestionsState };

export const selectQuestion = ({ bookingQuestions: { statuses } = INITIAL_STATE }: WithQuestions, id: string) =>
  Object.hasOwn(statuses, id) ? statuses[id] : undefined;

export const selectAttempts = ({ bookingQuestions = INITIAL_STATE }: WithQuestions) => bookingQuestions.attempts;
