import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { errors } from '../../Platform/errors';
import { nextChance } from '../../Session/routines/sessionScope';
import { call, put, type Routine, select, take } from '../../Store/effects';
import { noneOfThese } from '../answers';
import type { BookingAnswer } from '../bookingProps';
import { type Question, questionActions } from '../state/questions';
import { selectTellingPost } from '../state/told';
import { type Attempt, attempts } from './attempts';
import { findBooked } from './bookOnce';

const running = new Set<string>();

/** An answer that does not get through is sent again, for as long as the member is signed in. */
function* untilTold({ channelId, start_at }: Attempt): Routine {
  for (;;) {
    const post = yield* select(selectTellingPost, channelId, start_at);
    if (!post?.isLocal) return;
    if (post.props.failed) yield* put(PatientHistoryTypes.retryPostRequest(channelId, post.id));
    yield* nextChance();
  }
}

/**
 * Finds the answer to a question and hands it over, whether its screen is still open or not. The first press counts, and no
 * other until it has ended.
 */
export function* answering(question: Question, find: () => Routine<BookingAnswer | undefined>): Routine {
  if (running.has(question.id)) return;
  running.add(question.id);
  let answer: BookingAnswer | undefined;
  try {
    answer = yield* find();
    if (answer) question.sendAnswer(answer);
  } catch (error) {
    errors.captureException(error);
  } finally {
    running.delete(question.id);
    yield* put(answer ? questionActions.answered(question.id) : questionActions.freed(question.id));
  }
  if (!answer) return;
  yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
  for (const attempt of yield* call(attempts.of, question.id)) yield* untilTold(attempt);
}

/** An appointment of which the bot was never told, since the app was closed too early, answers the question at once. */
export function* openQuestion({ payload: question }: { payload: Question }): Routine {
  yield* answering(question, function* () {
    const booked = yield* findBooked(question.id);
    return booked?.isTold ? undefined : booked?.answer;
  });
}

function* cancelCurrent(id: string): Routine<boolean> {
  const { cancelAppointmentFromCalendarSuccess: success, cancelAppointmentFromCalendarFailure: failure } =
    PatientHistoryTypes;
  yield* put(PatientHistoryTypes.cancelAppointmentFromCalendarRequest({ id }));
  const { type } = yield* take([success.type, failure.type]);
  yield* put(PatientHistoryTypes.resetCancelAppointmentFromCalendar());
  return type === success.type;
}

type Declined = { payload: { question: Question; appointmentId?: string } };

/** None of the times suits the member. */
export function* declineQuestion({ payload: { question, appointmentId } }: Declined): Routine {
  yield* answering(question, function* () {
    const booked = yield* findBooked(question.id);
    if (booked) return booked.isTold ? undefined : booked.answer;
    if (appointmentId && !(yield* cancelCurrent(appointmentId))) return undefined;
    return noneOfThese();
  });
}
