import { isUnanswered, isUnclear } from '@tessarin/http';
import { ApiRequestError } from '@tessarin/service-clients/BaseService';
import { toast } from '../../Components/windows/toasts';
import { I18n } from '../../I18n/I18n';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { memberGateway } from '../../Session/routines/memberServices';
import { nextChance } from '../../Session/routines/sessionScope';
import { selectPatientProfile } from '../../Session/state/patient';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import type { BookingAnswer, Question } from '../bookingProps';
import { type MemberAppointment, normalizeAppointments } from '../memberAppointments';
import { hasLedTo, selectCountOfPostsWithTime, selectMadeFor, selectTellingPost } from '../state/appointmentOfQuestion';
import type { Attempt } from '../state/questions';
import { addAttempt, allAttempts, removeAttempt } from './attempts';

/** An appointment in the agenda, and the answer that the bot still has to get, if any. */
export type Booked<Data = unknown> = { data: Data; answer?: BookingAnswer };

const MAX_REFUSALS = 3;

/** A request may still reach the service shortly after the connection was lost. */
const LATE_MILLISECONDS = 3000;

function* readAgenda(triesAgain: boolean): Routine<readonly MemberAppointment[]> {
  const { id } = yield* select(selectPatientProfile);
  for (let refusals = 0; ; ) {
    try {
      const { getFamilyAppointments } = yield* memberGateway();
      const answer = yield* call(getFamilyAppointments, id ?? '');
      return normalizeAppointments(answer?.data).upcoming;
    } catch (error) {
      const isRefused = !(error instanceof ApiRequestError && isUnanswered(error.problem));
      if (isRefused) refusals += 1;
      if (!triesAgain || refusals === MAX_REFUSALS) throw error;
      yield* nextChance();
    }
  }
}

/**
 * The appointment that already exists for a question, made on this device or another. If the bot never heard about an
 * appointment and asks again, this finds it, so that the member doesn't get a second one. If the agenda can't be read, it
 * waits and tries again, unless the member should rather hear about the failure.
 */
export function* findBooked(
  question: Question,
  { triesAgain } = { triesAgain: true },
): Routine<Booked<MemberAppointment> | undefined> {
  const attempts = (yield* allAttempts()).filter((attempt) => attempt.question === question.asks);
  if (attempts.length === 0 && (yield* select(selectCountOfPostsWithTime, question)) === 0) return undefined;

  const agenda = yield* readAgenda(triesAgain);
  const made = yield* select(selectMadeFor, question, agenda);
  if (made) {
    yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
    return { data: made };
  }
  for (const attempt of attempts) {
    const data = agenda.find((appointment) => hasLedTo(attempt, appointment));
    if (!data || (yield* select(selectTellingPost, attempt.channelId, attempt.start_at))) continue;
    yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
    return { data, answer: attempt.answer };
  }
  return undefined;
}

type Wanted = Pick<Attempt, 'start_at' | 'practitioner' | 'member' | 'answer'>;

/** A lost answer doesn't mean that the booking failed, so the agenda is checked before anything is booked again. */
function* tryToBook(question: Question, wanted: Wanted, book: () => Promise<Booked>): Routine<Booked> {
  const earlier = yield* findBooked(question);
  if (earlier) return earlier;
  const attempt: Attempt = { question: question.asks, channelId: question.channelId, ...wanted };
  yield* addAttempt(attempt);
  try {
    return yield* call(book);
  } catch (error) {
    // Even after a refusal, the member may have the time: browsers resend a request when the connection breaks.
    for (const pause of isUnclear(error) ? [0, LATE_MILLISECONDS] : [0]) {
      yield* delay(pause);
      const found = yield* findBooked(question);
      // The bot can't know about the new appointment yet, even if an earlier answer names the same time.
      if (found) return hasLedTo(attempt, found.data) ? { ...found, answer: attempt.answer } : found;
    }
    if (!isUnclear(error)) yield* removeAttempt(attempt);
    throw error;
  }
}

/** Books an appointment for a question, unless it already has one. */
export function* bookOnce(question: Question, wanted: Wanted, book: () => Promise<Booked>): Routine<Booked> {
  const screen = getCurrentRouteName();
  try {
    return yield* tryToBook(question, wanted, book);
  } catch (error) {
    // A member who has left the page would otherwise count on an appointment that doesn't exist.
    if (getCurrentRouteName() !== screen) {
      const [text1, text2] = I18n.t('AppointmentBooking.not_booked', { returnObjects: true });
      toast.show({ type: 'error', text1, text2, visibilityTime: Number.POSITIVE_INFINITY });
    }
    throw error;
  }
}
