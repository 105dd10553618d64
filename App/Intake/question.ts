import type { AnyPost, ChatChannel } from '../Messaging/state/records';

/** What the whole screen needs to know of a conversation, however long that is. */
const POSTS_PER_PAGE = 50;

/** Newest first, what is still being sent included. */
export type Posts = { order: readonly (string | number)[]; posts: Readonly<Record<string, AnyPost>> };

export function newestPostsOf(channel?: ChatChannel): Posts {
  if (!channel) return { order: [], posts: {} };
  const { pendingOrder, pendingPosts, posts } = channel;
  const order = [...pendingOrder, ...channel.order.slice(0, POSTS_PER_PAGE)].slice(0, POSTS_PER_PAGE);
  const newest = order.flatMap((id): [string | number, AnyPost][] => {
    const post = typeof id === 'number' ? pendingPosts[id] : posts[id];
    return post ? [[id, post]] : [];
  });
  return { order, posts: Object.fromEntries(newest) };
}

/** What the member is asked, and what they have answered to it so far, newest first. */
export function questionIn({ order, posts }: Posts, userId: string | null) {
  const newest = order.flatMap((id) => posts[id] ?? []);
  const position = newest.findIndex((post) => post.user_id !== userId);
  const question = newest[position];
  const answers = question ? newest.slice(0, position).filter((post) => post.create_at > question.create_at) : [];
  return { question, answers };
}

/**
 * Whether an appointment still has to be told. It stands in the agenda by now, so that this answer counts whoever has
 * written since.
 */
export const lacksBooking = ({ posts }: Posts, { props, create_at }: AnyPost) =>
  props?.type === 'prompt_booking' &&
  !Object.values(posts).some((post) => post.create_at > create_at && post.props?.is_booked !== undefined);

export const hasFailed = ({ props }: AnyPost) => props?.failed === true;

/** The server may never take this file. The member can send another in its place. */
export const isFailedFile = (answer: AnyPost) => hasFailed(answer) && answer.localFile !== undefined;
