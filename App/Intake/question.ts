import type { AnyPost, ChatChannel } from '../Messaging/state/records';

/** The screen needs only the newest posts, however long the conversation is. */
const POSTS_PER_PAGE = 50;

/** Newest first, including posts that are still being sent. */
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

/** Whether the member had seen the question when writing the post. */
const isAfter = (post: AnyPost, question: AnyPost) =>
  post.isLocal ? post.follows >= question.create_at : post.create_at > question.create_at;

/** The current question, and the member's answers to it, newest first. */
export function questionIn({ order, posts }: Posts, userId: string | null) {
  const newest = order.flatMap((id) => posts[id] ?? []);
  const position = newest.findIndex((post) => post.user_id !== userId);
  const question = newest[position];
  const answers = question ? newest.slice(0, position).filter((post) => isAfter(post, question)) : [];
  return { question, answers };
}

/**
 * Whether the bot still has to hear about a booking. The appointment already exists, so this answer is sent even if
 * others have written since the question.
 */
export const lacksBooking = ({ posts }: Posts, question: AnyPost) =>
  question.props?.type === 'prompt_booking' &&
  !Object.values(posts).some((post) => isAfter(post, question) && post.props?.is_booked !== undefined);

export const hasFailed = ({ props }: AnyPost) => props?.failed === true;

/**
 * The server will never accept this answer, e.g. because it is too long, so the member gives another one. The answer to a
 * booking question can only be sent again: the appointment exists, or the care team must hear that no time suits.
 */
export const isRefused = (answer: AnyPost) =>
  hasFailed(answer) && answer.props?.refused === true && answer.props.is_booked === undefined;

/** The server may never accept a file either, so the member can send another one instead. */
export const isReplaceable = (answer: AnyPost) =>
  isRefused(answer) || (hasFailed(answer) && answer.localFile !== undefined);
