import { isUnanswered } from '@tessarin/http';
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
import type { Attempt } from '../state/questions';
import { isMadeBy, selectMadeFor, selectTellingPost, selectTimesTold } from '../state/told';
import { addAttempt, allAttempts, removeAttempt } from './attempts';

/** What stands in the agenda, and what the bot still has to be told of it. */
export type Booked<Data = unknown> = { data: Data; answer?: BookingAnswer };

const MOST_REFUSALS = 3;

/** What was on its way when the line broke may still arrive. */
const LATE_MILLISECONDS = 3000;

function* readAgenda(): Routine<readonly MemberAppointment[]> {
  const { id } = yield* select(selectPatientProfile);
  for (let refusals = 0; ; ) {
    try {
      const { getFamilyAppointments } = yield* memberGateway();
      const answer = yield* call(getFamilyAppointments, id ?? '');
      return normalizeAppointments(answer?.data).upcoming;
    } catch (error) {
      const isRefused = !(error instanceof ApiRequestError && isUnanswered(error.problem));
      if (isRefused) refusals += 1;
      if (refusals === MOST_REFUSALS) throw error;
      yield* nextChance();
    }
  }
}

/**
 * The appointment that a question has already, made on this device or on another one. An appointment of which the bot was
 * never told also answers the question when it is asked again: the member would get a second one otherwise.
 */
export function* findBooked(question: Question): Routine<Booked<MemberAppointment> | undefined> {
  const attempts = (yield* allAttempts()).filter((attempt) => attempt.question === question.asks);
  if (attempts.length === 0 && (yield* select(selectTimesTold, question)) === 0) return undefined;

  const agenda = yield* readAgenda();
  const made = yield* select(selectMadeFor, question, agenda);
  if (made) {
    yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
    return { data: made };
  }
  for (const attempt of attempts) {
    const data = agenda.find((appointment) => isMadeBy(attempt, appointment));
    if (!data || (yield* select(selectTellingPost, attempt.channelId, attempt.start_at))) continue;
    yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
    return { data, answer: attempt.answer };
  }
  return undefined;
}

const isRefusal = (error: unknown) => error instanceof ApiRequestError && error.code >= 400 && error.code < 500;

type Wanted = Pick<Attempt, 'start_at' | 'practitioner' | 'answer'>;

/**
 * A lost answer is no failure: the agenda says whether the service has booked, and nothing is booked before it has been
 * asked.
 */
function* tryToBook(question: Question, wanted: Wanted, book: () => Promise<Booked>): Routine<Booked> {
  const earlier = yield* findBooked(question);
  if (earlier) return earlier;
  const attempt: Attempt = { question: question.asks, channelId: question.channelId, ...wanted };
  yield* addAttempt(attempt);
  try {
    return yield* call(book);
  } catch (error) {
    // A refusal may mean the member's own appointment: browsers send a request again when the line breaks.
    for (const pause of isRefusal(error) ? [0] : [0, LATE_MILLISECONDS]) {
      yield* delay(pause);
      const found = yield* findBooked(question);
      // The bot can't know yet of the appointment that was just made, even if an earlier answer names the same time.
      if (found) return isMadeBy(attempt, found.data) ? { ...found, answer: attempt.answer } : found;
    }
    if (isRefusal(error)) yield* removeAttempt(attempt);
    throw error;
  }
}

/** Books an appointment for a question that has none. */
export function* bookOnce(question: Question, wanted: Wanted, book: () => Promise<Booked>): Routine<Booked> {
  const screen = getCurrentRouteName();
  try {
    return yield* tryToBook(question, wanted, book);
  } catch (error) {
    // Who has left the page would count on a consult that doesn't exist.
    if (getCurrentRouteName() !== screen) {
      const [text1, text2] = I18n.t<string[]>('AppointmentBooking.not_booked', { returnObjects: true });
      toast.show({ type: 'error', text1, text2, visibilityTime: Number.POSITIVE_INFINITY });
    }
    throw error;
  }
}
