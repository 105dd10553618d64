import { toast } from '../../Components/windows/toasts';
import { I18n } from '../../I18n/I18n';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { errors } from '../../Platform/errors';
import { nextChance } from '../../Session/routines/sessionScope';
import { call, put, type Routine, race, select, take } from '../../Store/effects';
import { noneOfThese } from '../answers';
import type { BookingAnswer, Question } from '../bookingProps';
import { selectTellingPost } from '../state/appointmentOfQuestion';
import { type Attempt, questionActions } from '../state/questions';
import { allAttempts } from './attempts';
import { findBooked } from './bookOnce';

/** Questions that are being answered: maps what they ask (`asks`) to their id. */
const running = new Map<string, string>();

/** Resends an answer until it gets through, as long as the member is signed in. */
function* resendUntilSent({ channelId, start_at }: Attempt): Routine {
  for (;;) {
    const post = yield* select(selectTellingPost, channelId, start_at);
    if (!post?.isLocal) return;
    if (post.props.failed) yield* put(PatientHistoryTypes.retryPostRequest(channelId, post.id));
    yield* nextChance();
  }
}

/**
 * Finds the answer to a question and sends it, even if the question's screen has closed. Further presses are ignored
 * until this has ended. If the bot meanwhile asks the same in another post, that question waits, because the
 * appointment that is being made may answer it as well.
 */
export function* answering(question: Question, find: () => Routine<BookingAnswer | undefined>): Routine {
  const { id, asks } = question;
  while (running.has(asks)) {
    if (running.get(asks) === id) return;
    yield* take([questionActions.answered.type, questionActions.freed.type]);
  }
  running.set(asks, id);
  let answer: BookingAnswer | undefined;
  try {
    answer = yield* find();
    if (answer) question.sendAnswer(answer);
  } catch (error) {
    errors.captureException(error);
  } finally {
    running.delete(asks);
    yield* put(answer ? questionActions.answered(id) : questionActions.freed(id));
  }
  if (!answer) return;
  yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
  for (const attempt of yield* allAttempts()) {
    if (attempt.question === asks) yield* resendUntilSent(attempt);
  }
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

function* answerDeclining({ payload: { question, appointmentId } }: Declined): Routine<BookingAnswer | undefined> {
  try {
    const booked = yield* findBooked(question, { triesAgain: false });
    if (booked) return booked.answer;
  } catch (error) {
    errors.captureException(error);
    toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
    return undefined;
  }
  if (appointmentId && !(yield* cancelCurrent(appointmentId))) return undefined;
  return noneOfThese();
}

/** The member wants none of the offered times. */
export function* declineQuestion(action: Declined): Routine {
  yield* answering(action.payload.question, () => answerDeclining(action));
}

/**
 * If the app was closed before the bot heard about an appointment, that appointment answers the question at once. To find
 * out may take long on a bad connection, so a member who wants none of the times needn't wait for it.
 */
export function* openQuestion({ payload: question }: { payload: Question }): Routine {
  const isDeclined = (action: { type: string }) =>
    questionActions.declined.match(action) && action.payload.question.id === question.id;
  yield* answering(question, function* () {
    for (;;) {
      const { booked, declined } = yield* race({
        booked: call(findBooked, question),
        declined: take<ReturnType<typeof questionActions.declined>>(isDeclined),
      });
      if (!declined) return booked?.answer;
      const answer = yield* answerDeclining(declined);
      if (answer) return answer;
    }
  });
}
