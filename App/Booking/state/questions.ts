import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@tessarin/service-clients/common.types';
import type { BookingAnswer, Question } from '../bookingProps';
import { AppointmentBookingTypes } from './appointmentBooking';
import { providerBookingActions } from './providerBooking';

/** A booking that the app has tried. Until its start, the appointment may exist, whatever the service has answered. */
export type Attempt = {
  /** What was asked: the `asks` of its question. */
  question: string;
  /** The conversation in which it is booked. */
  channelId: string;
  start_at: string;
  /** The practitioner's id, as the booking request named it. */
  practitioner: number;
  /** The id of the member or child who gets the appointment. */
  member?: Id;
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

export const questionActions = {
  opened: createAction<Question>('bookingQuestions/opened'),
  /** The member wants none of the times. `appointmentId`: the existing appointment, to be cancelled. */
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
    .addCase(providerBookingActions.createAppointment, (state, { meta }) =>
      withStatus(state, meta.question.id, 'busy'),
    ),
);

type WithQuestions = { bookingQuestions?: QuestionsState };

export const selectQuestion = ({ bookingQuestions: { statuses } = INITIAL_STATE }: WithQuestions, id: string) =>
  Object.hasOwn(statuses, id) ? statuses[id] : undefined;

export const selectAttempts = ({ bookingQuestions = INITIAL_STATE }: WithQuestions) => bookingQuestions.attempts;
