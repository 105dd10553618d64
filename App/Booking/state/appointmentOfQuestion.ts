import type { Id } from '@tessarin/service-clients/common.types';
import { selectChannel, selectHistory } from '../../Messaging/state/history';
import type { AnyPost, ChatChannel } from '../../Messaging/state/records';
import type { RootState } from '../../Store/rootReducer';
import { getSuitableFullscreenMicroAppForPost } from '../../Wellness/microApps';
import { askedFor, type BookingProps, type Question, readBooking } from '../bookingProps';
import { instantOf, type MemberAppointment } from '../memberAppointments';
import { type Attempt, selectAttempts } from './questions';

/**
 * Finds the appointment that answers a question. The member's posts name the appointments that the bot knows about,
 * including those booked on other devices, but they don't name the questions. This device remembers which question it
 * booked for. For appointments booked on other devices, we assume the last question before the post.
 */

const MOMENT = /\d{4}-\d\d-\d\dT[\d:.]+(?:Z|[+-]\d\d:\d\d)/g;

const momentsIn = ({ props }: AnyPost) => JSON.stringify(props ?? {}).match(MOMENT) ?? [];
const names = (post: AnyPost, start: number) => momentsIn(post).some((moment) => Date.parse(moment) === start);

/** What the bot calls the value that it asked for, not a time. An intake's answer has none. */
const requestedSlotOf = ({ props }: AnyPost) =>
  /\/answer_question\{\\*"([^"\\]+)/.exec(JSON.stringify(props ?? {}))?.[1];

const isByMember = ({ props }: AnyPost) => props?.localId !== undefined;

/** Oldest first. */
function memberPostsIn(channel: ChatChannel | undefined): readonly AnyPost[] {
  if (!channel) return [];
  const sent = channel.order.flatMap((id) => channel.posts[id] ?? []);
  const hidden = Object.values(channel.hiddenPosts);
  return [...Object.values(channel.pendingPosts), ...sent, ...hidden]
    .filter(isByMember)
    .sort((one, other) => one.create_at - other.create_at);
}

/** The post that tells the bot about an appointment, whether it has been sent yet or not. */
export const selectTellingPost = (state: RootState, channelId: string, start_at: string): AnyPost | undefined =>
  memberPostsIn(selectChannel(state, channelId)).find((post) => names(post, Date.parse(start_at)));

/** How many answers after the question contain a time. One of them may be about the question's appointment. */
export function selectCountOfPostsWithTime(state: RootState, { id, channelId }: Question): number {
  const channel = selectChannel(state, channelId);
  const askedAt = channel?.posts[id]?.create_at;
  if (askedAt === undefined) return 0;
  return memberPostsIn(channel).filter((post) => post.create_at > askedAt && momentsIn(post).length > 0).length;
}

const areDifferent = (asked?: Id, made?: Id) =>
  asked !== undefined && made !== undefined && String(asked) !== String(made);

/** Whether the attempt has led to this appointment. */
export const hasLedTo = (
  { channelId, start_at, practitioner, member }: Attempt,
  { episode_id, start_at: start, practitioner_emr_id, practitioner: person, member: patient }: MemberAppointment,
): boolean =>
  episode_id === channelId &&
  !areDifferent(member, patient?.id) &&
  instantOf(start) === Date.parse(start_at) &&
  // One service identifies practitioners by their number in the clinical record, the other by its own id. If the agenda
  // leaves that id out, we go by the time: a wrong guess does less harm than a second appointment.
  (person?.id === undefined || [practitioner_emr_id, person.id].some((id) => Number(id) === practitioner));

type Asked = { id: string; asks: string; create_at: number; booking: BookingProps };

/** Newest first. */
const questionsIn = ({ channelId, order, posts }: ChatChannel): Asked[] =>
  order.flatMap((id) => {
    const post = posts[id];
    const isCard = post && getSuitableFullscreenMicroAppForPost(post)?.id === 'selfScheduling';
    if (!isCard && post?.props?.type !== 'prompt_booking') return [];
    const booking = readBooking(isCard ? { post } : { ...post.props, post: undefined });
    return { id, asks: askedFor(channelId, booking), create_at: post.create_at, booking };
  });

/** An answer also counts for an earlier question, if the later one repeats it or moves its appointment. */
function withEarlier([question, ...earlier]: readonly Asked[]): Asked[] {
  if (!question) return [];
  const isContinued = question.booking.is_rescheduling || question.asks === earlier[0]?.asks;
  return [question, ...(isContinued ? withEarlier(earlier) : [])];
}

/** The questions that the member has answered with this appointment. */
function questionsFor(
  made: MemberAppointment,
  answer: AnyPost,
  channel: ChatChannel,
  attempts: readonly Attempt[],
): Asked[] {
  // The conversation may also contain questions for another person or another kind of appointment.
  const fitting = questionsIn(channel).filter(
    ({ create_at, booking: { requested_slot, appointment_type, member_id } }) =>
      create_at < answer.create_at &&
      !areDifferent(requested_slot, requestedSlotOf(answer)) &&
      !areDifferent(appointment_type, made.appointment_type) &&
      !areDifferent(member_id, made.member?.id),
  );
  const noted = attempts.filter((attempt) => hasLedTo(attempt, made)).map(({ question }) => question);
  const answered = noted.length > 0 ? fitting.findIndex(({ asks }) => noted.includes(asks)) : 0;
  return answered < 0 ? [] : withEarlier(fitting.slice(answered));
}

/** The appointment with which the member has answered a question, if it is still in the agenda. */
export function selectMadeFor(
  state: RootState,
  { id, channelId }: Question,
  agenda: readonly MemberAppointment[] = selectHistory(state).appointments.upcoming,
): MemberAppointment | undefined {
  const channel = selectChannel(state, channelId);
  const standing = agenda.filter(({ episode_id }) => episode_id === channelId);
  if (!channel || standing.length === 0) return undefined;
  const attempts = selectAttempts(state) ?? [];
  for (const answer of memberPostsIn(channel)) {
    const made = standing.find(
      (one) =>
        names(answer, instantOf(one.start_at)) &&
        questionsFor(one, answer, channel, attempts).some((question) => question.id === id),
    );
    if (made) return made;
  }
  return undefined;
}
