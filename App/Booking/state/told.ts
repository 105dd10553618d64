import type { Id } from '@tessarin/service-clients/common.types';
import { selectChannel, selectHistory } from '../../Messaging/state/history';
import type { AnyPost, ChatChannel } from '../../Messaging/state/records';
import type { RootState } from '../../Store/rootReducer';
import type { BookingProps } from '../bookingProps';
import { instantOf, type MemberAppointment } from '../memberAppointments';

/** What the bot has been told of appointments stands in the member's own posts. */

const MOMENT = /\d{4}-\d\d-\d\dT[\d:.]+(?:Z|[+-]\d\d:\d\d)/g;

const names = ({ props }: AnyPost, start: number) =>
  (JSON.stringify(props ?? {}).match(MOMENT) ?? []).some((moment) => Date.parse(moment) === start);

const isAnswer = ({ props }: AnyPost) => props?.localId !== undefined;

function answersIn(channel: ChatChannel | undefined): readonly AnyPost[] {
  if (!channel) return [];
  const sent = channel.order.flatMap((id) => channel.posts[id] ?? []);
  const hidden = Object.values(channel.hiddenPosts);
  return [...Object.values(channel.pendingPosts), ...sent, ...hidden].filter(isAnswer);
}

/** The post that tells of an appointment, whether it has got through or not. */
export const selectTellingPost = (state: RootState, channelId: string, start_at: string): AnyPost | undefined =>
  answersIn(selectChannel(state, channelId)).find((post) => names(post, Date.parse(start_at)));

const areUnlike = (asked?: Id, made?: Id) =>
  asked !== undefined && made !== undefined && String(asked) !== String(made);

/** The appointment that the member has already made with a card, as long as it stands. */
export function selectMadeWith(
  state: RootState,
  card: { channel_id?: string; create_at?: number } | undefined,
  { appointment_type, member_id }: BookingProps,
): MemberAppointment | undefined {
  if (!card?.channel_id) return undefined;
  const later = answersIn(selectChannel(state, card.channel_id)).filter(
    ({ create_at }) => create_at > (card.create_at ?? 0),
  );
  return selectHistory(state).appointments.upcoming.find(
    (made) =>
      made.episode_id === card.channel_id &&
      // Another card of the conversation may have asked for somebody else, or for another kind of appointment.
      !areUnlike(appointment_type, made.appointment_type) &&
      !areUnlike(member_id, made.member?.id) &&
      later.some((post) => names(post, instantOf(made.start_at))),
  );
}
