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
import type { BookingAnswer } from '../bookingProps';
import { instantOf, type MemberAppointment, normalizeAppointments } from '../memberAppointments';
import { selectTellingPost } from '../state/told';
import { type Attempt, attempts } from './attempts';

/** What stands in the agenda, what the bot is told of it, and whether that has been done. */
export type Booked = { data: unknown; answer: BookingAnswer; isTold?: boolean };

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

const standsFor =
  ({ channelId, start_at, practitioner }: Attempt) =>
  (appointment: MemberAppointment) =>
    appointment.episode_id === channelId &&
    instantOf(appointment.start_at) === Date.parse(start_at) &&
    // One service knows practitioners by their number in the clinical record, the other by their own.
    [appointment.practitioner_emr_id, appointment.practitioner?.id].some((id) => Number(id) === practitioner);

/** An appointment that was made for this question before, and still stands. */
export function* findBooked(question: string): Routine<Booked | undefined> {
  const made = yield* call(attempts.of, question);
  if (made.length === 0) return undefined;
  const agenda = yield* readAgenda();
  for (const attempt of made) {
    const data = agenda.find(standsFor(attempt));
    if (!data) continue;
    yield* put(PatientHistoryTypes.refreshAppointmentsRequest());
    const post = yield* select(selectTellingPost, attempt.channelId, attempt.start_at);
    return { data, answer: attempt.answer, isTold: post !== undefined };
  }
  return undefined;
}

const isRefusal = (error: unknown) => error instanceof ApiRequestError && error.code >= 400 && error.code < 500;

/**
 * A lost answer is no failure: the agenda says whether the service has booked, and nothing is booked before it has been
 * asked.
 */
function* tryToBook(attempt: Attempt, book: () => Promise<Booked>): Routine<Booked> {
  const earlier = yield* findBooked(attempt.question);
  if (earlier) return earlier;
  yield* call(attempts.add, attempt);
  try {
    return yield* call(book);
  } catch (error) {
    // A refusal may mean the member's own appointment: browsers send a request again when the line breaks.
    for (const pause of isRefusal(error) ? [0] : [0, LATE_MILLISECONDS]) {
      yield* delay(pause);
      const found = yield* findBooked(attempt.question);
      // Nothing stood before, so nobody can have told of it.
      if (found) return { ...found, isTold: false };
    }
    if (isRefusal(error)) yield* call(attempts.remove, attempt);
    throw error;
  }
}

/** Books an appointment for a question that has none. */
export function* bookOnce(attempt: Attempt, book: () => Promise<Booked>): Routine<Booked> {
  const screen = getCurrentRouteName();
  try {
    return yield* tryToBook(attempt, book);
  } catch (error) {
    // Who has left the page would count on a consult that doesn't exist.
    if (getCurrentRouteName() !== screen) {
      const [text1, text2] = I18n.t<string[]>('AppointmentBooking.not_booked', { returnObjects: true });
      toast.show({ type: 'error', text1, text2, visibilityTime: Number.POSITIVE_INFINITY });
    }
    throw error;
  }
}
